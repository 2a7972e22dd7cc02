using Mono.Cecil;
using Mono.Cecil.Cil;
using Weave;

// Weave.dll ASSEMBLY JOBS FOLDERS: jobs are "patches" and "statics", folders hold the assemblies that it refers to
var (path, jobs, folders) = (args[0], args[1].Split(','), args[2].Split(';', StringSplitOptions.RemoveEmptyEntries));

var resolver = new DefaultAssemblyResolver();
foreach (var folder in resolver.GetSearchDirectories())
    resolver.RemoveSearchDirectory(folder);
foreach (var folder in folders)
    resolver.AddSearchDirectory(folder);

var module = ModuleDefinition.ReadModule(path, new ReaderParameters
{
    AssemblyResolver = resolver,
    InMemory = true,
    ReadSymbols = true,
    SymbolReaderProvider = new PortablePdbReaderProvider(),
});
if (module.GetType(Woven.Name) != null)
    return;

var woven = new Woven(module);
new StaticsWeaver(woven).Weave(ownClasses: jobs.Contains("statics"));
if (jobs.Contains("patches"))
    new SlotWeaver(woven).Weave();

// both files are whole at any moment, so that a build that is stopped here can go on later
var next = Path.Combine(Path.GetDirectoryName(path)!, "woven", Path.GetFileName(path));
Directory.CreateDirectory(Path.GetDirectoryName(next)!);
module.Write(next, new WriterParameters { WriteSymbols = true, SymbolWriterProvider = new PortablePdbWriterProvider() });
File.Move(Path.ChangeExtension(next, ".pdb"), Path.ChangeExtension(path, ".pdb"), true);
File.Move(next, path, true);
