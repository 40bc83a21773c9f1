using match3.model;
using model.config;
using model.content;
using model.user;

namespace tests.user;

/// <summary>Tests that share a running game, with its clock, configuration and root.</summary>
[CollectionDefinition(nameof(StateTest), DisableParallelization = true)]
public class StateTestCollection;

/// <summary>A small game with the player's records: the test advances the time, and errors in the log are stored.</summary>
[Collection(nameof(StateTest))]
public abstract class StateTest : IGameRoot, IDisposable
{
    protected const long Now = 1_700_000_000_000;

    private protected readonly SteppedTime Time = new();
    protected readonly List<string> Errors = [];

    protected StateTest()
    {
        // Continue waits within the step that completes them.
        SynchronizationContext.SetSynchronizationContext(null);
        GameTime.Current = Time;
        ModelLog.Written += Keep;
        UserGameData.System = this;
        SystemModel = new SystemModel
        {
            ServerTime = Now,
            Match3Levels = new Match3Levels { Quantity = 10 },
            LivesModel = new LivesModel
            {
                Lives = Enum.GetValues<LifeDataType>().ToDictionary(type => type, _ => new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 }),
            },
        };
    }

    public SystemModel SystemModel { get; }
    public UserData User { get; protected set; } = new();
    public IRewardFeatures Rewards { get; } = new NoRewardFeatures();
    public bool IsMetaOff { get; protected set; }

    /// <summary>Calls to the game, in order.</summary>
    protected List<string> Calls { get; } = [];

    public int GetSegmentIndex(SegmentationEntityType type) => 0;
    public void SetMusicState(bool isOn) => Calls.Add($"music {isOn}");
    public void SetSfxState(bool isOn) => Calls.Add($"sounds {isOn}");
    public void DeletePreference(string key) => Calls.Add($"forget {key}");

    public virtual void Dispose()
    {
        ModelLog.Written -= Keep;
        GameTime.Current = null;
        GC.SuppressFinalize(this);
    }

    void Keep(ModelLogLevel level, string text)
    {
        if (level == ModelLogLevel.Error) Errors.Add(text);
    }
}
