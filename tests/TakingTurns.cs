using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Tests.TakingTurns", "Tests")]

namespace Tests;

/// <summary>
/// A process holds one app at a time, so ./test starts several. Each goes through all tests, and runs those that it is the first
/// to leave a mark for in a folder that they share.
/// </summary>
public sealed class TakingTurns(IMessageSink messages) : XunitTestFramework(messages)
{
    /// <summary>Where the marks lie; null for a process that runs alone.</summary>
    public static string? Marks { get; } = Environment.GetEnvironmentVariable("ZUZU_TEST_MARKS");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName name) =>
        Marks == null ? base.CreateExecutor(name) : new Executor(name, SourceInformationProvider, DiagnosticMessageSink);

    private static bool Take(ITestCase test)
    {
        var mark = Path.Combine(Marks!, test.UniqueID);
        try
        {
            File.Open(mark, FileMode.CreateNew, FileAccess.Write, FileShare.ReadWrite).Dispose();
            return true;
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
                all.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], end));
            return all;
        }
    }
}
