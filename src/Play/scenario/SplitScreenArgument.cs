using model.config;

namespace scenario;

/// <param name="Duration">Seconds for which the pictures are seen.</param>
public sealed record SplitScreenArgument(IReadOnlyList<ImgArgument> Images, float Duration);

/// <summary>One picture of a split screen.</summary>
/// <param name="Active">Its strip of the screen is not left empty.</param>
/// <param name="PosOffset">How far beside the middle of the strip it stands.</param>
/// <param name="StartOffset">How far from there it comes.</param>
/// <param name="ShowDelay">Seconds.</param>
public sealed record ImgArgument(string ImgName, ResourceGroup Group, bool Active = true, float PosOffset = 0, float StartOffset = 0, float ShowDelay = 0);
