namespace Corvantis;

/// <summary>Opens drafts in the player's mail program.</summary>
public static class EmailHelper
{
    /// <summary>Returns false if there is no mail program to open the draft.</summary>
    public static bool SendEmail(string email, string? subject, string? body)
    {
        string?[] fields = [Field("subject", subject), Field("body", body)];
        var query = string.Join('&', fields.Where(static field => field is not null));
        return WebLinks.Open(query == "" ? $"mailto:{email}" : $"mailto:{email}?{query}");
    }

    static string? Field(string name, string? text) => string.IsNullOrEmpty(text) ? null : $"{name}={Uri.EscapeDataString(text)}";
}
