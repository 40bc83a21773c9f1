using model.config;
using model.content.boosters;

namespace model.user;

/// <summary>The player's stock of one booster.</summary>
public abstract class UserBoosterData : BaseTimeModel
{
    int _value;

    /// <summary>Raised with the booster and its number before and after. At that time, the stock still has the old number.</summary>
    public event Action<TYPE, int, int>? ValueChanged;

    public TYPE type;

    public int value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            ValueChanged?.Invoke(type, _value, value);
            _value = value;
        }
    }

    /// <summary>Whether it is currently free.</summary>
    public bool IsInfinite() => EndlessTimer >= systemModel.ServerTime;

    protected void AnnounceValue() => ValueChanged?.Invoke(type, value, value);
}
