using System.ComponentModel;
using System.Diagnostics;

namespace Workshop;

/// <summary>A program of the system that the workshop hands work to.</summary>
public sealed record Tool(string Name, string Package)
{
    /// <summary>Runs the program and gives what it writes. Throws in plain words if it fails or is not installed.</summary>
    public byte[] Run(IEnumerable<string> arguments, string folder = "", byte[]? input = null)
    {
        var start = new ProcessStartInfo(Name, arguments)
        {
            WorkingDirectory = folder,
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true
        };
        try
        {
            using var process = Process.Start(start)!;
            var complaint = process.StandardError.ReadToEndAsync();
            var feeding = Task.Run(() => Feed(process, input));
            using var result = new MemoryStream();
            process.StandardOutput.BaseStream.CopyTo(result);
            process.WaitForExit();
            feeding.Wait();
            return process.ExitCode == 0 ? result.ToArray() : throw new ContentError($"{Name} says: {complaint.Result.Trim()}");
        }
        catch (Win32Exception)
        {
            throw new MissingTool(Name, Package);
        }
    }

    static void Feed(Process process, byte[]? input)
    {
        try
        {
            using var stream = process.StandardInput.BaseStream;
            stream.Write(input);
        }
        catch (IOException)
        {
            // it ended before it had read all; what it says about that counts
        }
    }
}
