/*
 * Tests the server program as a separate dotnet process, and its command and packing classes
 * directly. Process tests share the client's data folder: the client installs players there where
 * accounts are needed, and the process then works on the same files. Reading the "Serving" line
 * makes a test wait until the server is up. Started processes are kept in a list so that Dispose
 * can end them.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Zorvane.Server.Tests;

/// <summary>Tests the program that serves the built-in server over HTTP.</summary>
public sealed class ServerToolTests : IDisposable
{
    static readonly string program = Path.Combine(AppContext.BaseDirectory, "Zorvane.Server.dll");

    readonly Client client = new();
    readonly List<Process> processes = [];

    public void Dispose()
    {
        foreach (var process in processes)
        {
            // The processes work in the client's folder, so they must be gone before the client is
            // disposed. Kill does not wait for the exit, hence the second call.
            process.Kill();
            process.WaitForExit();
        }
        client.Dispose();
    }

    [Theory]
    [InlineData("grant coins 100", 1)]
    [InlineData("grant coin 100", 0)]
    [InlineData("grant coins many", 0)]
    [InlineData("grant coins 0", 0)]
    [InlineData("grant rotate_tokens 3", 0)]
    public void Only_rewards_that_players_can_use_are_granted(string command, int rewards)
    {
        client.Install();
        var isValid = new Commands(client.Server, new(client.Server)).TryRun(command);

        Assert.Equal(rewards > 0, isValid);
        // Counting the rewards shows that a rejected command also leaves nothing behind in the
        // account.
        Assert.Equal(rewards, client.Call("rewards/unconsumed")["items"]!.Count());
    }

    [Fact]
    public void A_second_server_cannot_change_the_accounts_of_a_running_one()
    {
        client.Install();
        var running = Start("normal");
        Assert.StartsWith("Serving", running.StandardOutput.ReadLine());

        // Start looks for another free port, so the second process is not turned away merely
        // because the first one occupies its port.
        var second = Start("grant", "coins", "100");
        Assert.True(second.WaitForExit(TimeSpan.FromSeconds(30)));

        // Makes the client read the accounts again after the second process has had its chance to
        // change them.
        client.Restart();
        Assert.Empty(client.Call("rewards/unconsumed")["items"]!);
    }

    [Fact]
    public void A_reward_reaches_all_players_even_if_the_server_is_told_to_stop_meanwhile()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows cannot send a signal to another process.");

        // With this many accounts, granting takes long enough for the signal to arrive in the
        // middle of it.
        for (var player = 0; player < 200; player++) client.Install($"player {player}");
        var accounts = new DirectoryInfo(Path.Combine(client.Folder, "accounts"));
        var lastInstall = accounts.LastWriteTimeUtc;
        var server = Start("normal");
        Assert.StartsWith("Serving", server.StandardOutput.ReadLine());

        server.StandardInput.WriteLine("grant coins 100");
        // Waits for the first change in the accounts folder, so that the signal does not arrive
        // before the grant has begun.
        SpinWait.SpinUntil(HasBegun, TimeSpan.FromSeconds(30));
        Process.Start("kill", [$"{server.Id}"]);   // stops the server like Ctrl+C

        // ReadToEnd returns only once the output is closed, so this also waits for the server to
        // finish.
        Assert.Contains("Players who will receive it: 200", server.StandardOutput.ReadToEnd());

        bool HasBegun()
        {
            // DirectoryInfo caches its values, so without a refresh the time would never appear to
            // change.
            accounts.Refresh();
            return accounts.LastWriteTimeUtc != lastInstall;
        }
    }

    [Fact]
    public async Task The_server_says_when_it_accepts_no_more_commands()
    {
        var output = Start("normal").StandardOutput;
        Assert.StartsWith("Serving", output.ReadLine());
        // This line has to be consumed so that the next one read is the message under test.
        Assert.Contains("token", output.ReadLine());

        processes[0].StandardInput.Close();   // as Ctrl+D does in a terminal
        // The time limit turns a missing message into a failure instead of an endless wait.
        var message = await output.ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(30));
        Assert.Contains("no more commands", message);
    }

    [Fact]
    public async Task The_server_names_account_files_that_it_cannot_read()
    {
        client.Install();
        var account = Directory.GetFiles(Path.Combine(client.Folder, "accounts")).Single();
        // A surplus closing brace makes the file malformed.
        File.AppendAllText(account, "}");

        var output = Start("normal").StandardOutput;
        Assert.StartsWith("Serving", output.ReadLine());
        Assert.Contains("token", output.ReadLine());

        var message = await output.ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(30));
        Assert.StartsWith($"{account} is damaged", message);
    }

    [Fact]
    public async Task Requests_are_answered_even_if_the_log_is_on_a_full_disk()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has /dev/full.");

        var port = FindFreePort();
        // With exec, the server replaces the shell and keeps its process ID, so Dispose kills the
        // server and not just a shell around it. Each write to /dev/full fails as on a full disk.
        var command = $"exec dotnet '{program}' --port {port} --data '{client.Folder}' > /dev/full";
        var server = Process.Start("sh", ["-c", command]);
        processes.Add(server);

        using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(30) };
        HttpResponseMessage? answer = null;
        // The output is not readable here, so the test asks repeatedly until the server answers.
        // The check for an exit ends the loop if the server has crashed.
        while (answer is null)
        {
            Assert.False(server.HasExited);
            try { answer = await http.GetAsync($"http://127.0.0.1:{port}/files/2024-01-01/0/products"); }
            catch (HttpRequestException) { await Task.Delay(100); }   // the server is still starting
        }
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
    }

    [Fact]
    public void A_bundle_packed_into_its_own_folder_does_not_contain_the_previous_one()
    {
        var folder = Directory.CreateDirectory(Path.Combine(client.Folder, "spring")).FullName;
        File.WriteAllText(Path.Combine(folder, "bundle.json"), """{ "assets": [] }""");

        // The first call leaves its result, named after the folder, among the input files of the
        // second. The bytes would differ if that were packed too.
        Assert.Equal(Pack(), Pack());

        byte[] Pack()
        {
            Assert.Null(Packer.Pack(folder, folder));
            return File.ReadAllBytes(Path.Combine(folder, "spring"));
        }
    }

    /// <summary>The game looks up the files of a bundle by their exact names.</summary>
    [Theory]
    [InlineData("boat.png", true)]
    [InlineData("Boat.PNG", false)]
    public void A_bundle_is_only_packed_if_it_contains_its_pictures(string file, bool isPacked)
    {
        var folder = Directory.CreateDirectory(Path.Combine(client.Folder, "harbour")).FullName;
        File.WriteAllText(Path.Combine(folder, "bundle.json"), """{ "assets": [{ "picture": "boat.png" }] }""");
        File.WriteAllBytes(Path.Combine(folder, file), []);

        // Pack returns null on success. A refused bundle must not leave a file in the target
        // folder either.
        Assert.Equal(isPacked, Packer.Pack(folder, client.Folder + "/packed") is null);
        Assert.Equal(isPacked, File.Exists(client.Folder + "/packed/harbour"));
    }

    /// <summary>Starts a server on a free port with the client's accounts.</summary>
    Process Start(params string[] command)
    {
        string[] arguments = [program, "--port", $"{FindFreePort()}", "--data", client.Folder, .. command];
        var process = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        // Registered at once, so that the process is ended even if the test fails later.
        processes.Add(process);
        return process;
    }

    static int FindFreePort()
    {
        // Port 0 lets the system choose a free port. It is read while the listener is open, and
        // disposing the listener releases it for the server.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
