using System.Globalization;
using System.Runtime.InteropServices;

namespace Zorvane.Engine.Tests;

/// <summary>
/// Makes .NET and the C library of Linux use a decimal comma on the current thread until disposed. Creates its own
/// locale for the latter, because a suitable one may not be installed.
/// </summary>
sealed class DecimalCommaLocale : IDisposable
{
    const int NumbersOnly = 2;
    const string Name = "comma";

    readonly string folder = Directory.CreateTempSubdirectory("zorvane-").FullName;
    readonly nint locale;
    readonly nint previousLocale;
    readonly CultureInfo previousCulture = CultureInfo.CurrentCulture;

    public DecimalCommaLocale()
    {
        Directory.CreateDirectory(Path.Combine(folder, Name));
        using (var file = new BinaryWriter(File.Create(Path.Combine(folder, Name, "LC_NUMERIC"))))
        {
            // Magic number, entry count, offsets: decimal and thousands separator, grouping, both separators as wide
            // characters, encoding.
            ReadOnlySpan<int> header = [0x20031114, 6, 32, 34, 36, 40, 44, 48];
            foreach (var number in header) file.Write(number);
            file.Write(",\0.\0\u0003\u0003\0\0,\0\0\0.\0\0\0UTF-8\0"u8);
        }

        _ = SetVariable("LOCPATH", folder, 1);
        locale = CreateLocale(NumbersOnly, Name, 0);
        Assert.NotEqual(0, locale);
        previousLocale = UseLocale(locale);
        CultureInfo.CurrentCulture = new("de");
    }

    public void Dispose()
    {
        CultureInfo.CurrentCulture = previousCulture;
        UseLocale(previousLocale);
        FreeLocale(locale);
        _ = RemoveVariable("LOCPATH");
        Directory.Delete(folder, recursive: true);
    }

    [DllImport("libc.so.6", EntryPoint = "setenv")]
    static extern int SetVariable(string name, string value, int overwrite);

    [DllImport("libc.so.6", EntryPoint = "unsetenv")]
    static extern int RemoveVariable(string name);

    [DllImport("libc.so.6", EntryPoint = "newlocale")]
    static extern nint CreateLocale(int parts, string name, nint basis);

    [DllImport("libc.so.6", EntryPoint = "uselocale")]
    static extern nint UseLocale(nint locale);

    [DllImport("libc.so.6", EntryPoint = "freelocale")]
    static extern void FreeLocale(nint locale);
}
