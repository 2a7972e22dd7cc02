/*
 * Plans a job for each puppet, which loads its XML and sends it through checks, clips and inlays
 * to the cutter. All these steps work on the same element, and the cutter replaces its svg by Art
 * rows, so whatever needs the drawing must run before it. A figure may borrow clips from another
 * one, and both loading and fingerprinting follow such loans.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Draws the figures that move, part by part, and checks that their clips fit them.</summary>
public sealed partial class PuppetStep(Inlays inlays) : IStep
{
    public IEnumerable<Job> Plan(Sources sources) =>
        sources.In("puppets", ".xml").Select(source => new Job($"puppets/{source.Name}.xml", FingerprintOf(source.File), output =>
        {
            var puppet = Load(source.File);
            PuppetCheck.Run(puppet);
            PuppetClips.Expand(puppet);
            inlays.Fill(puppet);
            new PuppetCutter(source.Name, output).Cut(puppet);
            output.Write($"puppets/{source.Name}.xml", puppet.ToString());
        }));

    /// <summary>
    /// Takes in the lender's fingerprint, and its lender's in turn, so a changed clip also rebuilds
    /// the figures that borrow it. A missing lender is passed over here; Load reports it when the
    /// job runs.
    /// </summary>
    string FingerprintOf(string file) =>
        LenderOf(file) is { } lender && File.Exists(lender)
            ? Fingerprint.Of(inlays.FingerprintOf(file), FingerprintOf(lender))
            : inlays.FingerprintOf(file);

    /// <summary>&lt;Clips from="ruvu"/&gt;: moves like another figure with the same joints, but for its own clips.</summary>
    static XElement Load(string file)
    {
        var puppet = Xml.Load(file);
        if (LenderOf(file) is not { } lender)
            return puppet;
        var place = puppet.Element("Clips")!;
        if (!File.Exists(lender))
            throw Xml.Wrong(place, $"there is no puppet \"{place.Text("from")}\"");
        var own = puppet.Elements("Clip").Select(clip => clip.Text("name")).ToHashSet();
        // The lender comes through Load too, so clips it borrowed itself are passed on. A clip of
        // the same name in this figure wins.
        place.ReplaceWith(Load(lender).Elements("Clip").Where(clip => !own.Contains(clip.Text("name"))));
        return puppet;
    }

    static string? LenderOf(string file) =>
        Lender().Match(File.ReadAllText(file)) is { Success: true } lender
            ? Path.Combine(Path.GetDirectoryName(file)!, lender.Groups[1].Value + ".xml")
            : null;

    [GeneratedRegex("""<Clips from="(\w+)"/>""")]
    private static partial Regex Lender();
}
