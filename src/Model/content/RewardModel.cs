using System.Collections.Concurrent;
using System.Runtime.Serialization;
using MessagePack;
using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A list of items, in the order in which they are given and shown.</summary>
[MessagePackObject]
public class RewardModel : BaseModel, IMessagePackSerializationCallbackReceiver
{
    static readonly PerGame<ConcurrentQueue<RewardModel>> Known = new(static () => new ConcurrentQueue<RewardModel>());

    /// <summary>Every reward read so far, so that the items of a disabled feature can be removed from all of them.</summary>
    public static ConcurrentQueue<RewardModel> AllRewardModels => Known.Value;

    [Key(0)] public string id = "";

    [Key(1), JsonConverter(typeof(RewardItemConvertor))]
    public List<IReward> rewards = [];

    public static RewardModel OfCoins(int count) => new() { rewards = [MoneyRewardItem.OfCoins(count)] };

    /// <summary>Gives every item to the player. A failing item does not affect the others. The HUD shows them when the source is released.</summary>
    public void Apply(UserData user, RewardSource source, IGameRoot game) => ApplyEach(reward => reward.Apply(user, source, game));

    /// <summary>The same, but the HUD shows them after the delay, in seconds.</summary>
    public void Apply(UserData user, float delay, IGameRoot game) => ApplyEach(reward => reward.Apply(user, delay, game));

    /// <summary>Returns the first item of the kind; null if there is none.</summary>
    public IReward? GetRewardByType(RewardType rewardType) => rewards.Find(reward => reward.Type == rewardType);

    /// <summary>Returns the first item of the kind. Throws if it has another class.</summary>
    public T? GetRewardByType<T>(RewardType rewardType) where T : class, IReward => (T?)GetRewardByType(rewardType);

    /// <summary>Returns the first item of the class, regardless of its kind.</summary>
    public T? GetReward<T>() where T : class, IReward => rewards.OfType<T>().FirstOrDefault();

    /// <summary>Creates a copy that can be changed without affecting the original.</summary>
    public RewardModel Copy() => new() { id = id, rewards = [.. rewards.Select(reward => reward.Copy())] };

    public void OnBeforeSerialize() { }

    public void OnAfterDeserialize() => AllRewardModels.Enqueue(this);

    void ApplyEach(Action<IReward> apply)
    {
        foreach (var reward in rewards)
        {
            try
            {
                apply(reward);
            }
            catch (Exception failure)
            {
                ModelLog.Error(failure.Message);
            }
        }
    }

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) => OnAfterDeserialize();
}
