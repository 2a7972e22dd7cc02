using Workshop;

namespace Tests.Workshop;

public sealed class PackagesTest
{
    [Theory]
    [InlineData("art", true)]
    [InlineData("", false)]
    public void A_package_that_a_power_cut_has_emptied_is_fetched_again(string left, bool isKept)
    {
        var folder = Directory.CreateTempSubdirectory("packages").FullName;
        var package = new Package("no package has this name", "1"); // so nothing is asked for in the network
        var home = Directory.CreateDirectory(Path.Combine(folder, $"{package.Name}-1", "node_modules", package.Name)).FullName;
        File.WriteAllText(Path.Combine(home, "icons.json"), left);

        var found = Record.Exception(() => new Packages(folder).Get(package));

        Assert.Equal(isKept, found == null);
        Assert.True(isKept || found is ContentError { Message: var problem } && problem.Contains("could not be fetched"), $"{found}");
        Directory.Delete(folder, recursive: true);
    }
}
