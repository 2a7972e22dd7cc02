/*
 * Records the lines that are due: it spells their words, has the model speak them and keeps each
 * clip as an ogg file in the content folder. A ContentError is printed and counted, and the other
 * lines go on; a missing tool or a failure of the ONNX runtime ends the run. The exit code is 2
 * for a wrong argument, 1 after any such problem and otherwise 0.
 */
using Microsoft.ML.OnnxRuntime;
using Recorder;
using Workshop;

if (args is not [var model])
{
    Console.WriteLine("Which model shall speak? docs/sound.md says where it can be had.");
    return 2;
}
if (!File.Exists(model))
{
    Console.WriteLine($"{model} is not there. docs/sound.md says where the model can be had.");
    return 2;
}

var content = new Sources("content");
var voices = new Voices(content);
var pronunciation = new Pronunciation(Path.Combine(content.Folder, "voices"));
var problems = 0;
foreach (var (list, mistake) in voices.Mistakes)
    Complain(list, mistake);
// all words that are missing are asked for at once, before the long work
var due = voices.Due.Where(line => Try(line.Key, () => Spell(line.Value))).ToList();
// Lines that could not be spelt are already reported and left out.
Console.WriteLine($"{due.Count} lines to record");
try
{
    using var speech = new Speech(model, Path.Combine(content.Folder, "voices"));
    var speaker = new Speaker(speech, pronunciation);
    foreach (var (number, (path, line)) in due.Index())
    {
        Console.WriteLine($"  {number + 1} of {due.Count}: {path} {line.Words}");
        Try(path, () => Keep(speaker.Say(line), line, Path.Combine(content.Folder, "sounds", path + ".ogg")));
    }
}
catch (Exception problem) when (problem is MissingTool or OnnxRuntimeException)
{
    Console.WriteLine(problem.Message);
    return 1;
}
return problems == 0 ? 0 : 1;

void Spell(Line line)
{
    foreach (var phrase in line.Phrases)
        pronunciation.Spell(phrase.Words);
}

bool Try(string path, Action work)
{
    try
    {
        work();
        return true;
    }
    catch (ContentError problem)
    {
        Complain(path, problem);
        return false;
    }
}

void Complain(string path, ContentError problem)
{
    problems++;
    Console.WriteLine($"{path}: {problem.Message}");
}

// a recording is there only when it is whole, so whoever stops can go on later
static void Keep(Wave clip, Line line, string file)
{
    var unfinished = Path.Combine(Directory.CreateDirectory("build").FullName, "recording.ogg");
    // Every clip passes through this one name, so lines have to be saved one after another.
    Ogg.Save(clip, unfinished, quality: 2, line);
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    // Without overwrite, a line that already has a file would throw here.
    File.Move(unfinished, file, overwrite: true);
}
