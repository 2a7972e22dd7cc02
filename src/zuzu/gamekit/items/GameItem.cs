using Stage;

namespace Zuzu;

/// <summary>What the course is made of: packages, lessons, their parts. Each keeps its progress in the user's preferences.</summary>
public partial class GameItem : ICounterChangedCallback
{
    public LocalisableText? LocalisableName;
    public LocalisableText? LocalisableDescription;

    /// <summary>1: open from the start.</summary>
    public int startunlocked;

    public bool UnlockWithCoins = true;

    /// <summary>What it costs to open it.</summary>
    public int ValueToUnlock;

    /// <summary>The lesson's number; a part's is lesson × 100 + its place in the lesson.</summary>
    public int number;

    /// <summary>The path of its picture on the picture host.</summary>
    public string cover_image = "";

    public string name = "";

    private Counter[] counters = [];
    private Counter? score;
    private Counter? coins;

    /// <summary>What brings the coins of an item together with its being locked.</summary>
    public enum UnlockModeType
    {
        Custom = 0,
        Completion = 1,
        Coins = 2,
    }

    /// <summary>The kind: "Player", "World", "Level" and so on.</summary>
    public virtual string IdentifierBase { get; set; } = "";

    /// <summary>The letters of the kind in progress keys.</summary>
    public virtual string IdentifierBasePrefs { get; set; } = "";

    public Variables Variables { get; set; } = new();
    public Art? Sprite { get; set; }
    public GameConfiguration? GameConfiguration { get; private set; }
    public Messenger? Messenger { get; private set; }

    /// <summary>The course package that it belongs to; none for packages themselves.</summary>
    public Player? Player { get; private set; }

    /// <summary>All that is stored has been read; changes are announced from now on.</summary>
    public bool IsInitialised { get; private set; }

    public bool IsUnlocked { get; set; }
    public bool IsUnlockedAnimationShown { get; set; }

    /// <summary>Finishing the one before always opens it.</summary>
    public bool UnlockWithCompletion { get => true; set { } }

    /// <summary>The best score of all who play on this device, and who holds it.</summary>
    public int HighScoreLocalPlayers { get; set; }
    public int HighScoreLocalPlayersPlayerNumber { get; set; } = -1;
    public int OldHighScoreLocalPlayers { get; private set; }

    public int Score { get => score!.IntAmount; set => score!.IntAmount = value; }
    public int Coins { get => coins!.IntAmount; set => coins!.IntAmount = value; }
    public int HighScore => score!.IntAmountBest;

    /// <summary>The best score as it was last stored.</summary>
    public int OldHighScore => score!.IntAmountBestSaved;

    public string Description => LocalisableDescription switch
    {
        null => "",
        { } text when text.IsLocalisedWithNoKey() => Localisation.GetText(FullKey("Desc"), missingReturnsKey: true)!,
        { } text => text.GetValue(),
    };

    /// <summary>Sets up an item made by code.</summary>
    public void Initialise(GameConfiguration configuration, Player? player, Messenger? messenger, int number,
        LocalisableText? name = null, LocalisableText? description = null, Art? sprite = null, int valueToUnlock = 0,
        string identifierBase = "", string identifierBasePrefs = "")
    {
        IdentifierBase = identifierBase;
        IdentifierBasePrefs = identifierBasePrefs;
        this.number = number;
        LocalisableName = name ?? LocalisableText.CreateNonLocalised("");
        LocalisableDescription = description ?? LocalisableText.CreateNonLocalised("");
        Sprite = sprite;
        ValueToUnlock = valueToUnlock;
        InitialiseRuntimeValues(configuration, player, messenger);
    }

    /// <summary>Reads what is stored for the item. Its number has to be set by now: the keys are made from it.</summary>
    public void InitialiseRuntimeValues(GameConfiguration configuration, Player? player, Messenger? messenger)
    {
        (GameConfiguration, Player, Messenger) = (configuration, player, messenger);
        _prefsPrefix = $"{IdentifierBasePrefs}{number}.";
        HighScoreLocalPlayers = OldHighScoreLocalPlayers = PreferencesFactory.GetInt(FullKey("HSLP"));
        HighScoreLocalPlayersPlayerNumber = PreferencesFactory.GetInt(FullKey("HSLPN"), -1);
        MakeCounters();
        ReadUnlocking();
        Variables.Load(_prefsPrefixPlayer);
        CustomInitialisation();
        IsInitialised = true;
    }

    /// <summary>Reads what only this kind of item stores.</summary>
    public virtual void CustomInitialisation()
    {
    }

    /// <summary>Which counters this kind of item has.</summary>
    public virtual List<CounterConfiguration>? GetCounterConfiguration() => GameConfiguration?.DefaultGameItemCounterConfiguration;

    public Counter? GetCounter(string name) => GetCounterIndex(name) is >= 0 and var index ? counters[index] : null;
    public Counter GetCounter(int index) => counters[index];

    public int GetCounterIndex(string name)
    {
        for (var i = 0; i < counters.Length; i++)
            if (counters[i].Configuration.Name == name)
                return i;
        return -1;
    }

    public void AddPoints(int points) => Score += points;
    public void AddPoint() => AddPoints(1);
    public void RemovePoints(int points) => Score -= points;
    public void RemovePoint() => RemovePoints(1);
    public void AddCoins(int amount) => Coins += amount;
    public void AddCoin() => AddCoins(1);
    public void RemoveCoins(int amount) => Coins -= amount;
    public void RemoveCoin() => RemoveCoins(1);

    public virtual void SendScoreChangedMessage(int newScore, int oldScore) =>
        Send(new ScoreChangedMessage(this, newScore, oldScore));

    public virtual void SendHighScoreChangedMessage(int newHighScore, int oldHighScore) =>
        Send(new HighScoreChangedMessage(this, newHighScore, oldHighScore));

    public virtual void SendCoinsChangedMessage(int newCoins, int oldCoins) =>
        Send(new CoinsChangedMessage(this, newCoins, oldCoins));

    public virtual void CounterIntAmountChanged(Counter counter, int oldAmount)
    {
        if (!IsInitialised)
            return;
        if (counter == coins)
            SendCoinsChangedMessage(counter.IntAmount, oldAmount);
        else if (counter == score)
            SendScoreChangedMessage(counter.IntAmount, oldAmount);
        Send(new CounterIntAmountChangedMessage(this, counter, oldAmount));
    }

    public virtual void CounterIntAmountBestChanged(Counter counter, int oldAmount)
    {
        if (!IsInitialised)
            return;
        if (counter == score)
            SendHighScoreChangedMessage(counter.IntAmountBest, oldAmount);
        Send(new CounterIntAmountBestChangedMessage(this, counter, oldAmount));
    }

    public virtual void CounterFloatAmountChanged(Counter counter, float oldAmount)
    {
        if (IsInitialised)
            Send(new CounterFloatAmountChangedMessage(this, counter, oldAmount));
    }

    public virtual void CounterFloatAmountBestChanged(Counter counter, float oldAmount)
    {
        if (IsInitialised)
            Send(new CounterFloatAmountBestChangedMessage(this, counter, oldAmount));
    }

    public override string ToString() => $"{number}";

    protected void Send(BaseMessage message) => Messenger?.QueueMessage(message);

    protected void ReadCounters() => Array.ForEach(counters, static counter => counter.LoadFromPrefs());

    private void MakeCounters()
    {
        counters = [.. (GetCounterConfiguration() ?? []).Select((each, i) => new Counter(each, _prefsPrefixPlayer, i, this))];
        ReadCounters();
        (coins, score) = (GetCounter("Coins"), GetCounter("Score"));
    }

    private void ReadUnlocking()
    {
        if (startunlocked == 1)
        {
            IsUnlocked = IsUnlockedAnimationShown = true;
            return;
        }
        IsUnlocked |= GetSettingInt("IsU") == 1;
        IsUnlockedAnimationShown = GetSettingInt("IsUAS") == 1;
    }
}
