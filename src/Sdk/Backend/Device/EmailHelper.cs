namespace Corvantis;

/// <summary>Opens email drafts in the player's mail client.</summary>
public static class EmailHelper
{
    /// <summary>Asks the system to open a draft. Returns false if the request fails.</summary>
    public static bool SendEmail(string email, string? subject, string? body)
    {
        string?[] fields = [Field("subject", subject), Field("body", body)];
        var query = string.Join('&', fields.Where(static field => field is not null));
        var link = query == "" ? $"mailto:{email}" : $"mailto:{email}?{query}";
        return WebLinks.Open(link);
    }

    static string? Field(string name, string? text) =>
        string.IsNullOrEmpty(text) ? null : $"{name}={Uri.EscapeDataString(text)}";
}
