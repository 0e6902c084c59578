using System.Text;

namespace Zorvane.Server;

/// <summary>
/// Writes to the console, but drops text that cannot be written. If the output is redirected to a file and the disk is
/// full, the server must still answer requests.
/// </summary>
sealed class LogWriter(TextWriter console) : TextWriter
{
    public override Encoding Encoding => console.Encoding;

    public override void Write(char character) => Write(character.ToString());

    public override void Write(string? text)
    {
        try
        {
            console.Write(text);
        }
        catch (IOException)
        {
            // There is no other place to report this.
        }
    }
}
