/*
 * Collects form parts in memory and encodes them into a request body together with the matching
 * content type. Field and File append to one ordered list, which ToBytes reads without changing
 * it. WebRequest.Post calls ToBytes and sends the returned content type as a header, because only
 * that header tells the server the format and the boundary.
 */
using System.Net;
using System.Text;

namespace Zorvane.Engine;

/// <summary>The fields and files of a POST request, in order.</summary>
public sealed class WebForm
{
    /// <summary>
    /// A null FileName marks a text field. Duplicate names are kept as separate parts.
    /// </summary>
    readonly List<(string Name, byte[] Bytes, string? FileName)> parts = [];

    public WebForm Field(string name, string value)
    {
        parts.Add((name, Encoding.UTF8.GetBytes(value), null));
        return this;
    }

    public WebForm File(string name, byte[] bytes, string fileName)
    {
        // The array is stored without a copy, so changes made to it before the form is encoded are
        // sent.
        parts.Add((name, bytes, fileName));
        return this;
    }

    /// <summary>Encodes the form as multipart data if it contains a file, otherwise as URL-encoded text.</summary>
    internal byte[] ToBytes(out string contentType)
    {
        if (parts.Exists(static part => part.FileName is not null)) return ToMultipart(out contentType);

        contentType = "application/x-www-form-urlencoded";
        var fields = parts.Select(static part =>
        {
            var value = Encoding.UTF8.GetString(part.Bytes);
            return $"{WebUtility.UrlEncode(part.Name)}={WebUtility.UrlEncode(value)}";
        });
        // ASCII loses nothing here, because UrlEncode has already escaped other characters: the
        // field q with the value "a b&c" becomes q=a+b%26c. An empty form gives an empty body.
        return Encoding.ASCII.GetBytes(string.Join('&', fields));
    }

    byte[] ToMultipart(out string contentType)
    {
        // A random boundary makes it practically impossible for the same text to occur inside a
        // part.
        var boundary = $"part-{Guid.NewGuid():N}";
        contentType = $"multipart/form-data; boundary={boundary}";

        var all = new MemoryStream();
        foreach (var (name, bytes, fileName) in parts)
        {
            Write($"--{boundary}\r\nContent-Disposition: form-data; name=\"{Escape(name)}\"");
            if (fileName is not null)
            {
                Write($"; filename=\"{Escape(fileName)}\"\r\nContent-Type: application/octet-stream");
            }
            // The empty line ends the part's headers.
            Write("\r\n\r\n");
            all.Write(bytes);
            // This line break belongs to the next boundary, not to the content.
            Write("\r\n");
        }
        // The two trailing hyphens mark the end of the form.
        Write($"--{boundary}--\r\n");
        return all.ToArray();

        void Write(string text) => all.Write(Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Escapes characters that would end the quoted string or the line.</summary>
    static string Escape(string name) => name.Replace("\r", "%0D").Replace("\n", "%0A").Replace("\"", "%22");
}
