using MessagePack;

namespace model.config;

/// <summary>An amount of one currency.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class MoneyData : BaseModel
{
    public enum Types : short
    {
        Hard = 1,
        LevelCapCurrency = 2,
    }

    int _value;

    public MoneyData() { }

    [SerializationConstructor]
    public MoneyData(Types type, int value) => (this.type, _value) = (type, value);

    public int Value
    {
        get => _value;
        set
        {
            _value = value;
            MoneyAmountChanged?.Invoke(0, value);
        }
    }

    public Types type;

    /// <summary>Always reports 0 and the new amount, even if it is unchanged. The wallet has more detailed events.</summary>
    public event Action<int, int>? MoneyAmountChanged;
}
