using core;
using engine;
using engine.draw;
using engine.tasks;
using model.config;
using views.resources;

namespace clans.chat;

/// <summary>An entry with a picture, which is loaded when the entry is first visible.</summary>
public abstract class ClanPictureMessage(string id, ClanMessageType type, long date, string message, string userId)
    : ClanMessage(id, type, date, message, userId), IDisposable
{
    CachedResource<Sprite>? _picture;

    /// <summary>Raised when the picture is loaded.</summary>
    public event Action? Loaded;

    public abstract string SpriteName { get; }
    public Sprite? Sprite { get; private set; }

    public bool ImageLoaded() => Sprite != null;

    /// <summary>Loads the picture, unless that is already in progress.</summary>
    public void LoadImage()
    {
        if (_picture == null) Load(_picture = BaseController.SystemController.ResourceManager.LoadCachedResource<Sprite>(SpriteName)).Forget();
    }

    public void Dispose()
    {
        if (_picture == null) return;
        BaseController.SystemController.ResourceManager.ReleaseCachedResource(_picture);
        (_picture, Sprite) = (null, null);
    }

    async Task Load(CachedResource<Sprite> picture)
    {
        await picture.Task;
        if (picture != _picture || picture.Result() is not { } sprite) return;
        Sprite = sprite;
        Loaded.Tell();
    }
}

/// <summary>A member has completed a territory.</summary>
public sealed class ClanLocationMessage(string id, long date, string message, string userId, string spriteName, string mapLocale, float previewPos)
    : ClanPictureMessage(id, ClanMessageType.LocationMessage, date, message, userId)
{
    public override string SpriteName => spriteName;

    /// <summary>The territory's name.</summary>
    public string MapLocale => mapLocale;

    /// <summary>Distance by which the picture is moved up in its frame.</summary>
    public float PreviewPos => previewPos;
}

public sealed class ClanStickerMessage(string id, long date, string message, string userId)
    : ClanPictureMessage(id, ClanMessageType.StickerMessage, date, message, userId)
{
    public override string SpriteName => Message;
}
