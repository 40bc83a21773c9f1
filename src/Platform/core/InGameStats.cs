using System.Globalization;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using model.config;
using views;

namespace core;

/// <summary>Shows the frame rate, everything that blocks input, and other published values above everything else.</summary>
public sealed class InGameStats : BaseViewCoreController
{
    /// <summary>The command-line option that shows the figures.</summary>
    public const string Option = "-stats";

    const float Smoothing = 0.1f, BestFrameRate = 60;

    static readonly Color Good = new(0, 1, 0), Bad = new(1, 0, 0);

    /// <summary>The displayed figures; null while they are hidden.</summary>
    static readonly PerGame<InGameStats?> Shown = new(static () => null);

    [Bound] Label _frameTime, _input, _version, _additional;

    /// <summary>From 0 frames per second to the best value.</summary>
    [Bound] Gradient _colorGradient;

    readonly OrderedDictionary<string, string> _additionalInfo = [];
    float _deltaTime;

    /// <summary>Shows a line until it is removed.</summary>
    public static void AddAdditionalInfo(string key, string value)
    {
        if (Shown.Value is { } figures) figures._additionalInfo[key] = value;
    }

    public static void RemoveAdditionalInfo(string key) => Shown.Value?._additionalInfo.Remove(key);

    protected override void OnCreate()
    {
        Shown.Value = this;
        _version.Text = $"Version: {VersionOrigin.GetStringAppVersion()}";
    }

    protected override void OnDestroy() => Shown.Value = null;

    protected override void OnUpdate()
    {
        _deltaTime += (Engine.Current.Clock.UnscaledDelta - _deltaTime) * Smoothing;
        float rate = 1 / Math.Max(_deltaTime, float.Epsilon);
        _frameTime.Text = string.Create(CultureInfo.InvariantCulture, $"{_deltaTime * 1000:0.0} ms ({rate:0} fps)");
        _frameTime.Color = _colorGradient.At(rate / BestFrameRate);
        var views = SystemController.ViewManager;
        bool isInputEnabled = views.GetInputEnabled();
        _input.Text = $"Input active: {isInputEnabled} {string.Join(',', views.InputBlockers())}";
        _input.Color = isInputEnabled ? Good : Bad;
        _additional.Text = string.Join('\n', _additionalInfo.Select(static line => $"{line.Key}: {line.Value}"));
    }
}
