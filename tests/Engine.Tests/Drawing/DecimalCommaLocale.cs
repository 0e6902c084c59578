using System.Runtime.InteropServices;

namespace Zorvane.Engine.Tests;

/// <summary>
/// Makes the C library of Linux use a decimal comma on the current thread until disposed. Ships its own locale, because few machines
/// have such a locale installed.
/// </summary>
sealed class DecimalCommaLocale : IDisposable
{
    const int NumbersOnly = 2;
    const string Name = "comma";

    readonly string folder = Directory.CreateTempSubdirectory("zorvane-").FullName;
    readonly nint language, before;

    public DecimalCommaLocale()
    {
        Directory.CreateDirectory(Path.Combine(folder, Name));
        using (var file = new BinaryWriter(File.Create(Path.Combine(folder, Name, "LC_NUMERIC"))))
        {
            // Magic number, entry count, offsets: decimal and thousands separator, grouping, both separators as wide characters, encoding.
            foreach (var number in (ReadOnlySpan<int>)[0x20031114, 6, 32, 34, 36, 40, 44, 48]) file.Write(number);
            file.Write(",\0.\0\u0003\u0003\0\0,\0\0\0.\0\0\0UTF-8\0"u8);
        }
        _ = SetVariable("LOCPATH", folder, 1);
        language = MakeLanguage(NumbersOnly, Name, 0);
        Assert.NotEqual(0, language);
        before = UseLanguage(language);
    }

    public void Dispose()
    {
        UseLanguage(before);
        FreeLanguage(language);
        _ = RemoveVariable("LOCPATH");
        Directory.Delete(folder, recursive: true);
    }

    [DllImport("libc.so.6", EntryPoint = "setenv")]
    static extern int SetVariable(string name, string value, int overwrite);

    [DllImport("libc.so.6", EntryPoint = "unsetenv")]
    static extern int RemoveVariable(string name);

    [DllImport("libc.so.6", EntryPoint = "newlocale")]
    static extern nint MakeLanguage(int parts, string name, nint basis);

    [DllImport("libc.so.6", EntryPoint = "uselocale")]
    static extern nint UseLanguage(nint language);

    [DllImport("libc.so.6", EntryPoint = "freelocale")]
    static extern void FreeLanguage(nint language);
}
