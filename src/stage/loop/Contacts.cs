/*
 * Turns overlaps between zones into signals, once per fixed step. Step gathers the heard zones,
 * renews the outlines and has Compare queue the news, which is raised only when the comparing is
 * over. Touching keeps a zone's contacts from one step to the next.
 */
namespace Stage;

/// <summary>Finds out after each fixed step which zones touch; only for those that somebody listens to.</summary>
internal sealed class Contacts
{
    private readonly List<Zone> zones = [];
    private readonly List<Zone> heard = [];
    private readonly List<(Zone Zone, Signal<SceneObject> Signal, SceneObject Other)> news = [];

    public void Add(Zone zone) => zones.Add(zone);

    public void Remove(Zone zone) => zones.Remove(zone);

    public void Step(Engine engine)
    {
        foreach (var zone in zones)
            if (zone.IsHeard)
                heard.Add(zone);
        if (heard.Count == 0)
            return;
        // The unheard zones need a fresh outline too, since a heard one is compared with them as
        // well.
        foreach (var zone in zones)
            zone.Outline = Outline.Of(zone);
        foreach (var zone in heard)
            Compare(zone);
        heard.Clear();

        // told only now, because who hears it may move, hide and make zones
        foreach (var contact in news)
            if (contact.Zone.Active)
                engine.Run(contact.Zone, contact, static contact => contact.Signal.Raise(contact.Other));
        news.Clear();
    }

    private void Compare(Zone zone)
    {
        var (outline, touching) = (zone.Outline, zone.Touching);
        for (var i = 0; i < touching.Count; i++)
        {
            var stays = touching[i].Active && outline.Touches(touching[i].Outline);
            news.Add((zone, stays ? zone.Stayed : zone.Exited, touching[i].Object));
            // Stepping back keeps the next contact, which slides into this place, from being
            // passed over.
            if (!stays)
                touching.RemoveAt(i--);
        }
        foreach (var other in zones)
        {
            if (other.Object == zone.Object || !outline.Touches(other.Outline) || touching.Contains(other))
                continue;
            // Added after the loop above, so a new contact is told as Entered without a Stayed in
            // the same step.
            touching.Add(other);
            news.Add((zone, zone.Entered, other.Object));
        }
    }
}
