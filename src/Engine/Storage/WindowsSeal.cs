/*
 * Encrypts and decrypts byte arrays with the data protection functions of Windows. Encrypt and
 * Decrypt differ only in the function pointer they pass to Run, which pins the input, makes the
 * call and copies the output into a managed array. No state is kept between calls, and a failed
 * call surfaces as a SealException.
 */
using System.ComponentModel;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Zorvane.Engine;

/// <summary>Encrypts data so that only the same Windows user can decrypt it.</summary>
[SupportedOSPlatform("windows")]
static unsafe partial class WindowsSeal
{
    const int NoDialogs = 1;

    public static byte[] Encrypt(byte[] plain) => Run(plain, &Protect);
    public static byte[] Decrypt(byte[] encrypted) => Run(encrypted, &Unprotect);

    static byte[] Run(byte[] bytes, delegate*<Blob*, Blob*, bool> call)
    {
        fixed (byte* data = bytes)
        {
            var input = new Blob { Length = bytes.Length, Data = data };
            Blob output;
            if (!call(&input, &output))
            {
                // The code is available only because both crypt32 imports set SetLastError.
                // SealException is an IOException, so SafeFile.IsAccessError accepts it.
                throw new SealException(new Win32Exception(Marshal.GetLastPInvokeError()));
            }

            try
            {
                return new ReadOnlySpan<byte>(output.Data, output.Length).ToArray();
            }
            finally
            {
                // After Decrypt this memory holds the plain data, so it is zeroed before Windows
                // gets it back, even if the copying above fails.
                NativeMemory.Clear(output.Data, (nuint)output.Length);
                LocalFree(output.Data);
            }
        }
    }

    static bool Protect(Blob* input, Blob* output) =>
        CryptProtectData(input, null, null, null, null, NoDialogs, output);

    static bool Unprotect(Blob* input, Blob* output) =>
        CryptUnprotectData(input, null, null, null, null, NoDialogs, output);

    /// <summary>
    /// Windows reads and fills this by address, so field order and types must stay: in a 64-bit
    /// process Length is at offset 0 and Data at 8.
    /// </summary>
    struct Blob
    {
        public int Length;
        public byte* Data;
    }

    [LibraryImport("crypt32.dll", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CryptProtectData(
        Blob* input, char* description, Blob* entropy, void* reserved, void* prompt, int flags, Blob* output);

    [LibraryImport("crypt32.dll", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CryptUnprotectData(
        Blob* input, char** description, Blob* entropy, void* reserved, void* prompt, int flags, Blob* output);

    [LibraryImport("kernel32.dll")]
    private static partial void* LocalFree(void* memory);
}

/// <summary>
/// Thrown when Windows cannot encrypt or decrypt data, for example because it is damaged or belongs to another user.
/// </summary>
sealed class SealException(Exception reason)
    : IOException("Windows failed to encrypt or decrypt the credentials.", reason);
