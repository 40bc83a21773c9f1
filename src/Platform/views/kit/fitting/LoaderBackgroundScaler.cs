using engine.scene;

namespace views.kit.fitting;

/// <summary>Lets a picture made for the usual screen cover one of any shape.</summary>
public sealed class LoaderBackgroundScaler : Component
{
    protected override void OnCreate() =>
        Node.Scale = new(Math.Max(ScreenSize.Ratio / ScreenSize.WideRatio, ScreenSize.WideRatio / ScreenSize.Ratio));
}
