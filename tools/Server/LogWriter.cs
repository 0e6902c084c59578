using System.Text;

namespace Zorvane.Server;

/// <summary>
/// Writes lines to the console, but drops those that cannot be written. If the output is redirected to a file and the
/// disk is full, the server must still answer requests.
/// </summary>
sealed class LogWriter(TextWriter console) : TextWriter
{
    public override Encoding Encoding => console.Encoding;

    public override void WriteLine(string? line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (IOException)
        {
            // There is no other place to report this.
        }
    }
}
