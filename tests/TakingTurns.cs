using System.Globalization;
using System.Reflection;
using Stage;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Tests.TakingTurns", "Tests")]

namespace Tests;

/// <summary>
/// A process holds one app at a time, so ./test starts several. Each goes through all tests, and runs those that it is the first
/// to leave a mark for in a folder that they share; a class that is <see cref="TogetherAttribute">together</see> has one mark for all
/// its tests. Each test begins with the same luck, which ZUZU_SEED changes.
/// </summary>
public sealed class TakingTurns(IMessageSink messages) : XunitTestFramework(messages)
{
    /// <summary>Where the marks lie; null for a process that runs alone.</summary>
    public static string? Marks { get; } = Environment.GetEnvironmentVariable("ZUZU_TEST_MARKS");

    /// <summary>The marks that this process has left.</summary>
    private static readonly HashSet<string> Own = [];

    /// <summary>What a test makes its own luck from, if it needs some beside that of the app.</summary>
    public static int Seed { get; } = int.Parse(Environment.GetEnvironmentVariable("ZUZU_SEED") ?? "1", CultureInfo.InvariantCulture);

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName name)
    {
        global::School.Season.First = new(2026, 12, 25); // whoever moves the seasons of the school need not change a test
        return new Executor(name, SourceInformationProvider, DiagnosticMessageSink);
    }

    private static bool Take(ITestCase test)
    {
        if (Marks == null)
            return true;
        var group = test.TestMethod.TestClass.Class;
        var mark = Path.Combine(Marks, group.GetCustomAttributes(typeof(TogetherAttribute)).Any() ? group.Name : test.UniqueID);
        if (Own.Contains(mark))
            return true;
        try
        {
            File.Open(mark, FileMode.CreateNew, FileAccess.Write, FileShare.ReadWrite).Dispose();
            return Own.Add(mark);
        }
        catch (IOException) when (File.Exists(mark))
        {
            return false;
        }
    }

    private sealed class Executor(AssemblyName name, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(name, sources, messages)
    {
        protected override async void RunTestCases(
            IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(
        ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink messages, IMessageSink results,
        ITestFrameworkExecutionOptions options) : XunitTestAssemblyRunner(assembly, tests, messages, results, options)
    {
        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource end)
        {
            var all = new RunSummary();
            foreach (var test in TestCases.OrderBy(static test => test.DisplayName, StringComparer.Ordinal).Where(Take))
            {
                Engine.Luck = new Random(Seed);
                all.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], end));
            }
            return all;
        }
    }
}
