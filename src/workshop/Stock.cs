using System.Text.Json;

namespace Workshop;

/// <summary>What jobs have made, in a folder that several checkouts share: none of them makes what another has made already.</summary>
public sealed class Stock(string folder)
{
    const string Label = "made.json";

    /// <summary>Does a job by copying, or else by its own work, which is then in stock.</summary>
    public void Supply(Job job, Output output, string bundle)
    {
        var box = Path.Combine(folder, Fingerprint.Of(job.Name, job.Fingerprint));
        // a power cut leaves empty files
        if (Directory.Exists(box) && new DirectoryInfo(box).EnumerateFiles("*", SearchOption.AllDirectories).Any(file => file.Length == 0))
            Directory.Delete(box, recursive: true);
        if (Directory.Exists(box))
        {
            output.Repeat(JsonSerializer.Deserialize<Ledger.Entry>(File.ReadAllText(Path.Combine(box, Label)))!, box);
            return;
        }
        job.Make(output);
        var made = new Ledger.Entry(job.Fingerprint, output.Files, output.Pictures, output.Notice);
        var unfinished = Directory.CreateDirectory($"{box}.{Environment.ProcessId}").FullName;
        new Output(unfinished).Repeat(made, bundle);
        File.WriteAllText(Path.Combine(unfinished, Label), JsonSerializer.Serialize(made));
        try
        {
            Directory.Move(unfinished, box);
        }
        catch (IOException) when (Directory.Exists(box))
        {
            // another workshop was quicker
            Directory.Delete(unfinished, recursive: true);
        }
    }
}
