namespace views.kit.badges;

/// <summary>Remembers that something has been unlocked, until the player has seen its icon and moved on to another scene.</summary>
public sealed class OpenState
{
    bool _isSeen;

    public bool Value { get; private set; }

    public void SetOpen(bool isOpen) => (Value, _isSeen) = (isOpen, false);
    public void SetIconShown() => _isSeen = true;

    public void OnOpenScene()
    {
        if (_isSeen) Value = false;
    }
}
