/*
 * Gathers faults about an application bundle: Info.plist values against patterns, its languages
 * against the game's texts, the presence of needed files, and the Mach-O header of each file under
 * Contents/MacOS. A failed check adds a line to one shared list and the run goes on, so the end
 * can print them together and return 1. An exception, such as for an unreadable plist, ends the
 * run before that list is printed. The texts are found by a relative path, so the working
 * directory matters.
 */
#:property PublishAot=false
// Checks an application bundle the way macOS does, on any system.
//
// dotnet run .ci/check-mac-app.cs -- Zorvane.app arm64|x64
using System.Buffers.Binary;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

// The first bytes of a file with code for one processor, and of one with code for several.
const uint MachO = 0xFEEDFACF;
const uint ManyMachOs = 0xCAFEBABE;

// Entries in the header of the code.
const int CodeSignature = 0x1D;
const int BuildVersion = 0x32;
const int OldMinimum = 0x24;

var contents = Path.Combine(args[0], "Contents");
// The number that stands for the processor in the headers that FindCode reads.
var processor = args[1] switch
{
    "arm64" => 0x0100000Cu,
    "x64" => 0x01000007u,
    var other => throw new ArgumentException($"Unknown processor '{other}'."),
};
var faults = new List<string>();

// By default the reader throws on a DOCTYPE, which property lists usually have.
var settings = new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore };
using var reader = XmlReader.Create(Path.Combine(contents, "Info.plist"), settings);
// The node directly after a key is taken as its value and must be an element. A repeated key
// throws.
var info = XDocument.Load(reader).Root!.Element("dict")!.Elements("key")
    .ToDictionary(key => key.Value, key => (XElement)key.NextNode!);
// A missing key gives an empty text, which no pattern below accepts, so it is reported as invalid.
string Value(string key) => info.TryGetValue(key, out var value) ? value.Value : "";

(string Key, string Form)[] rules =
[
    ("CFBundleIdentifier", @"[\w-]+(\.[\w-]+)+"),
    ("CFBundleName", ".+"),
    ("CFBundlePackageType", "APPL"),
    ("CFBundleDevelopmentRegion", @"\w\w"),
    ("CFBundleShortVersionString", @"\d+(\.\d+){0,2}"),
    ("CFBundleVersion", @"\d+(\.\d+){0,2}"),
    ("LSMinimumSystemVersion", @"\d+\.\d+"),
    ("LSApplicationCategoryType", @"public\.app-category\.[\w-]+"),
];
foreach (var (key, form) in rules)
{
    Expect(Regex.IsMatch(Value(key), $"^{form}$"), $"Info.plist has the invalid value '{Value(key)}' for {key}");
}

var texts = File.ReadAllText("src/Game/Assets/Resources/Texts/UiKit.json");
var supported = Regex.Matches(texts, "\"code\": \"(\\w+)\"").Select(match => match.Groups[1].Value);
var listed = info.GetValueOrDefault("CFBundleLocalizations")?.Elements("string").Select(element => element.Value) ?? [];
// The order counts too. Any() reports a fault if the search found no codes, even when the plist
// lists none.
Expect(
    supported.Any() && supported.SequenceEqual(listed),
    $"the game supports {string.Join(' ', supported)}, but Info.plist lists {string.Join(' ', listed)}");

string[] needed =
[
    $"MacOS/{Value("CFBundleExecutable")}",
    "MacOS/libSDL3.dylib",
    "MacOS/libSkiaSharp.dylib",
    "MacOS/libHarfBuzzSharp.dylib",
    $"Resources/{Value("CFBundleIconFile")}.icns",
    "Resources/THIRD-PARTY-NOTICES.txt",
];
foreach (var file in needed)
{
    Expect(File.Exists(Path.Combine(contents, file)), $"{file} is missing");
}

// A signed app may contain only programs and libraries in this folder.
foreach (var file in Directory.EnumerateFiles(Path.Combine(contents, "MacOS"), "*", SearchOption.AllDirectories))
{
    var name = Path.GetFileName(file);
    if (FindCode(File.ReadAllBytes(file)) is { } code) CheckCode(name, code);
    else faults.Add($"{name} contains no code for {args[1]}");
}

foreach (var fault in faults) Console.Error.WriteLine($"{args[0]}: {fault}");
return faults.Count == 0 ? 0 : 1;

void Expect(bool condition, string fault)
{
    if (!condition) faults.Add(fault);
}

// Returns the part of a program or library that contains the code for the processor, or null if there is none.
ReadOnlyMemory<byte>? FindCode(byte[] file)
{
    // Code for one processor is read as little-endian, the list of several as big-endian.
    if (BinaryPrimitives.ReadUInt32LittleEndian(file) == MachO)
    {
        return BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(4)) == processor ? file : null;
    }
    if (BinaryPrimitives.ReadUInt32BigEndian(file) != ManyMachOs) return null;

    // The start of the file lists the parts, one for each processor.
    const int listStart = 8;
    const int entrySize = 20;
    var count = Read(4);
    for (var i = 0; i < count; i++)
    {
        // The second entry starts at 8 + 20 = 28, so its part's start is read at 36 and its length
        // at 40.
        var entry = listStart + i * entrySize;
        if (Read(entry) != processor) continue;

        var start = Read(entry + 8);
        var length = Read(entry + 12);
        return file.AsMemory(start, length);
    }
    return null;

    int Read(int at) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
}

void CheckCode(string name, ReadOnlyMemory<byte> code)
{
    const int headerSize = 32;
    var isSigned = false;
    // Stays 0.0 without a version entry, which any declared version satisfies.
    var minimum = new Version();

    var entryCount = Read(16);
    var entry = headerSize;
    for (var i = 0; i < entryCount; i++)
    {
        switch (Read(entry))
        {
            case CodeSignature:
                isSigned = true;
                break;
            case BuildVersion:
                minimum = ReadVersion(entry + 12);
                break;
            case OldMinimum:
                minimum = ReadVersion(entry + 8);
                break;
        }
        // Each entry holds its own size, which also steps over the kinds not handled here.
        entry += Read(entry + 4);
    }

    // Looks only for a signature entry and does not verify the signature. Code for x64 passes
    // without one.
    Expect(isSigned || args[1] != "arm64", $"{name} is not signed, so it would not start");
    Expect(
        Version.TryParse(Value("LSMinimumSystemVersion"), out var declared) && minimum <= declared,
        $"{name} requires macOS {minimum}, but Info.plist allows older versions");

    int Read(int at) => BinaryPrimitives.ReadInt32LittleEndian(code.Span[at..]);

    Version ReadVersion(int at)
    {
        var version = Read(at);
        // 0x000A0F04 becomes 10.15: the lowest byte is dropped, as Info.plist declares just two
        // numbers.
        return new(version >> 16, (version >> 8) & 0xFF);
    }
}
