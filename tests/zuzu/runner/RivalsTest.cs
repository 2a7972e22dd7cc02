using System.Globalization;
using Tests.App;
using Zuzu;
using static Zuzu.ParkourGlobalData;

namespace Tests.Zuzu.Runner;

/// <summary>How strong the rivals of each step are for children: runs without figures and skills, played from the tables.</summary>
public sealed class RivalsTest : AppTest
{
    private const int Runs = 60;

    /// <summary>A child's quickest and slowest answers, in parts of the usual time.</summary>
    private const float Quickest = 0.7f, Slowest = 1.3f;

    /// <summary>A slow child needs so many times the seconds.</summary>
    private const float Slow = 1.5f;

    /// <summary>What the screen shows behind the child and before it.</summary>
    private const float SeenBehind = 8, SeenBefore = 11;

    private const float Tick = 0.25f, LastSeconds = 12;

    /// <summary>
    /// The usual child within a group of steps, the slow one at its beginning. The last room has one strength for both.
    /// All figures are in build/rivals.txt.
    /// </summary>
    [Fact]
    public void EveryChildCanWinAndSeldomRunsAlone()
    {
        Open("gallery/Keypad");
        List<string> figures = ["room step  seconds  wins  in sight  slow child wins"], bad = [];
        foreach (var (step, room, seconds) in Steps())
        {
            var slow = Play(room, step, strength: 1, Slow * seconds);
            var usual = Play(room, step, strength: 2, seconds);
            figures.Add($"{room,4} {step,4} {seconds,8:0.0} {usual.Wins,5:0%} {usual.InSight,9:0%} {slow.Wins,16:0%}");
            if (usual.Wins < 2 / 3f || usual.InSight < 0.5f || (slow.Wins < 0.25f && room != LC_PersistentData.LastRoom))
                bad.Add(figures[^1]);
        }
        File.WriteAllLines(Path.Combine(Home, "build", "rivals.txt"), figures);
        Assert.True(bad.Count == 0, string.Join('\n', [figures[0], .. bad]));
    }

    /// <summary>With the seconds that a child of the right age needs for a sum: the table has them behind what the app reads.</summary>
    private static IEnumerable<(int Step, int Room, float Seconds)> Steps() =>
        from row in File.ReadLines(Path.Combine(Home, "content", "tables", "PackourRankQuestion.csv")).Skip(1)
        let cells = row.Split(',')
        from room in Enumerable.Range(0, 6)
        let seconds = cells[^(6 - room)]
        where seconds != ""
        select (int.Parse(cells[0]), room, float.Parse(seconds, CultureInfo.InvariantCulture));

    private static (float Wins, float InSight) Play(int room, int step, int strength, float secondsASum)
    {
        var level = QuestionChoiceTest.Choose(room, step, strength).AILevel;
        var rival = new AI_Info(ParkourCsv_AIInfo.Instance.GetAIConfigByLevel(level));
        var runs = Enumerable.Range(0, Runs).Select(_ => Run(rival, secondsASum)).ToList();
        return (runs.Average(static run => run.IsWon ? 1f : 0), runs.Average(static run => run.InSight));
    }

    private static (bool IsWon, float InSight) Run(AI_Info rival, float secondsASum)
    {
        var ends = new List<float> { initialCubeCount - pathBeginCount };
        foreach (var question in list_questions)
            ends.Add(ends[^1] + Parkour_Role.CubesOf(question) + (ends.Count < list_questions.Count ? PathItemInfo.Draw().itemCount : 0));
        var child = new Runner(ends, () => ToolKit.Random(Quickest * secondsASum, Slowest * secondsASum));
        var rivals = Enumerable.Range(0, 3).Select(_ => new Runner(ends, () => rival.DrawAnswerTime("", isPacer: false))).ToList();
        var (ticks, seen, left) = (0, 0, LastSeconds);
        for (; !child.IsHome && left > 0; ticks++)
        {
            child.Go();
            rivals.ForEach(static each => each.Go());
            if (rivals.Exists(each => !each.IsHome && each.At - child.At is > -SeenBehind and < SeenBefore))
                seen++;
            if (rivals.Exists(static each => each.IsHome))
                left -= Tick;
        }
        return (child.IsHome, (float)seen / ticks);
    }

    /// <param name="ends">The cubes that it may run to: at first, and after each answer.</param>
    private sealed class Runner(List<float> ends, Func<float> think)
    {
        private readonly float speed = ParkourCsv_HeroInfo.Instance.GetHeroAttributeByID(1)!.hero_defaultSpeed;

        private int answered;
        private float thinking = think();

        public float At { get; private set; }

        public bool IsHome => At >= ends[^1] * distanceBetweenCube;

        public void Go()
        {
            thinking -= Tick;
            if (thinking <= 0 && answered < list_questions.Count)
            {
                answered++;
                thinking += think();
            }
            At = Math.Min(At + speed * Tick, ends[answered] * distanceBetweenCube);
        }
    }
}
