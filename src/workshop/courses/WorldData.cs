namespace Workshop;

/// <summary>What the app knows of every lesson and its parts. It fills its items from these records by name.</summary>
static class WorldData
{
    public static object Of(IEnumerable<Lesson> lessons, Media media) =>
        new { data = lessons.Select(lesson => Record(lesson, media)) };

    static object Record(Lesson lesson, Media media)
    {
        var picture = media.Picture(lesson.Picture);
        var title = media.Voice(lesson.Title);
        return new
        {
            id = lesson.Id,
            price_id = lesson.PriceId,
            number = lesson.Number,
            name = lesson.Name,
            storyname = lesson.Story,
            cover_image = picture,
            worldsoundfile = title,
            cardname = lesson.Name,
            cardimage = picture,
            cardsoundfile = title,
            // the school has no teacher: the card of a free lesson shows the lesson
            tea_image = picture,
            card_inherit = "0",
            // a keypad with nothing but digits
            keyboard_type = "1b",
            cards = new { targetcontent = string.Concat(lesson.Goals.Select(goal => $"<p>{goal}</p>")) },
            world = new { siweidata = lesson.Skills },
            all_levels = lesson.Parts.Select((part, index) => new
            {
                number = lesson.Number * 100 + index + 1,
                name = part.Name,
                levelname = part.Name,
                leveltype = part.IsSummary ? 2 : 0,
                scoretarget = part.Score,
                TimeTarget = part.Seconds,
                TimeMaxTarget = part.Seconds,
                cover_image = picture,
                startunlocked = index == 0 ? 1 : 0,
                firstscenename = part.Scene,
                nextscenename = lesson.Parts.ElementAtOrDefault(index + 1)?.Scene ?? ""
            })
        };
    }
}
