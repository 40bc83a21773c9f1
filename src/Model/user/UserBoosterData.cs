using model.config;
using model.content.boosters;

namespace model.user;

/// <summary>The player's stock of one booster.</summary>
public abstract class UserBoosterData : BaseTimeModel
{
    int _value;

    /// <summary>Booster, count before and after; the stock still holds the old count.</summary>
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

    /// <summary>It costs nothing for now.</summary>
    public bool IsInfinite() => EndlessTimer >= systemModel.ServerTime;

    protected void AnnounceValue() => ValueChanged?.Invoke(type, value, value);
}
