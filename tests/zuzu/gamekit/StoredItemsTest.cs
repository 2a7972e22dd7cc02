using System.Numerics;
using SkiaSharp;
using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

/// <summary>Items that no server describes: they lie in the bundles, and scenes show what they hold.</summary>
public class StoredItemsTest : KitTest
{
    private const string Page = """
        <Object name="page" at="100,0" turn="10">
          <SetPositionFromLevelVariable name="Near" Tag="place" positionMode="Local"/>
          <SetRotationFromLevelVariable name="Turned" Tag="place"/>
          <SetScaleFromLevelVariable name="Big" Tag="place"/>
          <GradientBackground name="Sky" size="200,200">
            <With><SetGradientBackgroundFromLevelVariable tagTopColor="top" tagBottomColor="bottom"/></With>
          </GradientBackground>
          <ShowLevelTemplate name="Follows" templateType="InGame" parent="@../Pen"/>
          <Object name="Pen"/>
          <Picture name="Face"><With><SetImageToLevelSprite spriteType="InGame"/></With></Picture>
          <InstantiateLevelTemplate name="Once" templateType="InGame"/>
          <InstantiateLevelTemplate name="Often" templateType="InGame" run="Periodically" runPeriod="0.5"/>
        </Object>
        """;

    public StoredItemsTest()
    {
        Engine.Current.Library.Add(new TextShelf(
            ("texts/Level/Level_1.json", Stored("duck", """{"X":1,"Y":2,"Z":30}""", "sky")),
            ("texts/Level/Level_2.json", Stored("hen", """{"X":3,"Y":4,"Z":45}""", "coral")),
            ("texts/usual.json", """{"scoretarget":4}"""),
            ("texts/hard.json", """{"scoretarget":9}"""),
            ("templates/duck.xml", """<Object name="duck"/>"""),
            ("templates/hen.xml", """<Object name="hen"/>"""),
            ("templates/page.xml", Page)));
        (Game.WorldSetupMode, Game.LevelSetupMode, Game.NumberOfAutoCreatedLevels) = (GameItemSetupMode.None, GameItemSetupMode.FromResources, 3);
    }

    [Theory]
    [InlineData(GameItemSetupMode.Automatic, 0, "1:6:open 2:6 3:6")]
    [InlineData(GameItemSetupMode.FromResources, 0, "1:5 2:5 3:6")]
    [InlineData(GameItemSetupMode.MasterWithOverrides, 2, "1:4:open 2:9 3:4")]
    [InlineData(GameItemSetupMode.MasterWithOverrides, 1, "1:9 2:4 3:4")]
    [InlineData(GameItemSetupMode.Test, 0, "")]
    public void The_mode_says_which_parts_there_are(GameItemSetupMode mode, int hard, string parts)
    {
        (Game.LevelSetupMode, Game.LevelMaster) = (mode, "usual");
        Game.NumberedLevelReferences = [new() { Number = hard, GameItemReference = "hard" }];

        Game.InitWorldAndLevel();

        Assert.Equal(parts, string.Join(' ', Game.Levels.Select(part => $"{part.number}:{part.scoretarget}{(part.IsUnlocked ? ":open" : "")}")));
    }

    [Theory]
    [InlineData("ChineseSimplified", true, "duck")]
    [InlineData("ChineseSimplified", false, null)]
    [InlineData("English", false, "hen")]
    [InlineData("english", true, "duck")]
    [InlineData("French", true, null)]
    public void A_language_has_its_own_template_or_the_default(string language, bool fallback, string? name)
    {
        Game.InitWorldAndLevel();

        Assert.Equal(name, Game.Levels.Selected!.GetTemplateInGame(language, fallback)?.Name);
    }

    [Fact]
    public void A_variable_that_persists_lies_under_the_keys_of_its_item()
    {
        Game.InitWorldAndLevel();
        var part = Game.Levels.Selected!;
        part.Variables.GetInt("kept")!.Value++;
        part.Variables.GetInt("lost")!.Value++;
        part.UpdatePreferences();

        Game.InitWorldAndLevel();

        var again = Game.Levels.Selected!.Variables;
        Assert.Equal((6, 6, 5), (PreferencesFactory.GetInt("P57.L1.kept"), again.GetInt("kept")!.Value, again.GetInt("lost")!.Value));
    }

    [Fact]
    public void Further_data_is_of_the_class_that_asks_for_it()
    {
        Engine.Current.Library.Add(new TextShelf(("texts/Level/Level_1_Extension.json", """{"Apples": 3}""")));
        Game.InitWorldAndLevel();
        var part = Game.Levels.Selected!;
        Assert.Null(part.GetExtension<Basket>());

        part.LoadData();

        Assert.Equal(3, part.GetExtension<Basket>()?.Apples);
        Assert.Same(part.GameItemExtensionData, part.GetExtension<Basket>());
    }

    [Fact]
    public void A_scene_follows_what_the_selected_part_holds()
    {
        Game.InitWorldAndLevel();
        var page = Engine.Current.Library.Template("page").Copy();
        Frames(1);
        Assert.Equal((new(1, 2), 30, new(1, 2), Values.Ink("sky")), Look());

        Game.Levels.SelectNext();
        Assert.Equal((new(3, 4), 45, new(3, 4), Values.Ink("coral")), Look());
        Assert.Equal("animals/hen", page.Find<Picture>("Face")!.Art!.Name);
        Frames(70);
        Game.Levels.SelectPrevious();

        Assert.Equal([true, false], page.Find("Pen")!.Children.Select(static made => made.Visible));
        Assert.Equal(["duck(Clone)"], page.Find("Once")!.Children.Select(static made => made.Name));
        Assert.Equal(["duck(Clone)", "duck(Clone)"], page.Find("Often")!.Children.Select(static made => made.Name));

        (Vector2, float, Vector2, SKColor) Look() =>
            (page.Find("Near")!.LocalAt, page.Find("Turned")!.WorldTurn, page.Find("Big")!.Scale, page.Find<GradientBackground>("Sky")!.Ink);
    }

    [Fact]
    public void A_page_that_is_gone_hears_nothing_of_the_list_that_it_showed()
    {
        Game.InitWorldAndLevel();
        var parts = Game.Levels;
        var page = Engine.Current.Library.Template("page").Copy();
        Frames(1);

        Game.InitWorldAndLevel();
        page.RemoveNow();

        Assert.Null(parts.BaseSelectedChanged);
    }

    [Fact]
    public void Coins_can_win_every_locked_part_and_no_open_one()
    {
        Game.LevelSetupMode = GameItemSetupMode.Automatic;
        Game.LevelUnlockMode = GameItem.UnlockModeType.Coins;
        Game.InitWorldAndLevel();

        var won = Enumerable.Range(0, 100).Select(_ => Draw(10)!.number).Distinct().Order();

        Assert.Equal([2, 3], won);
        Assert.Equal((null, 1), (Draw(9), Game.Levels.ExtraCoinsNeededToUnlock(9)));

        static Level? Draw(int coins) => Game.Levels.GetItemToTryCoinUnlocking(GameItemManager.UnlockModeType.RandomLocked, coins, 0, 0);
    }

    private sealed class Basket : GameItemExtension
    {
        public int Apples = 0;
    }

    private static string Stored(string template, string place, string top) => $$$"""
        {
          "scoretarget": 5,
          "LocalisableSprites": [{"LocalisableSpriteType": "InGame", "LocalisableSprite": {"Default": "animals/{{{template}}}"}}],
          "LocalisableTemplates": [{"LocalisableTemplateType": "InGame", "LocalisableTemplate":
            {"Default": "{{{template}}}", "LocalisedObjects": [{"Language": "English", "Object": "hen"}, {"Language": "French"}]}}],
          "Variables": {
            "IntVariables": [{"Tag": "kept", "DefaultValue": 5, "PersistChanges": true}, {"Tag": "lost", "DefaultValue": 5}],
            "Vector3Variables": [{"Tag": "place", "DefaultValue": {{{place}}} }],
            "ColorVariables": [{"Tag": "top", "DefaultValue": "{{{top}}}"}, {"Tag": "bottom", "DefaultValue": "cream"}]
          }
        }
        """;
}
