using System.Globalization;
using core;
using engine.scene;
using engine.text;
using model.config;
using tutorial;
using views.texts;

namespace events.dash;

/// <summary>Explains the Floral Dash, and how long the unlimited lives at its start last.</summary>
public sealed class FloralDashHelpWindowController : HelpWindowController
{
    /// <summary>The first text has {1} for the minutes, so its emphasis ends with {2}.</summary>
    [Bound] Label _info1Text, _info2Text, _info3Text;

    /// <summary>Contains the first text. Hidden if a dash starts without unlimited lives.</summary>
    [Bound] Node _livesStep;

    protected override void HandleArguments(HelpEventWindowParameters? argument)
    {
        base.HandleArguments(argument);
        int minutes = Features.Find<DashEventController>()?.Proto.startReward?.GetRewardByType(RewardType.endlessLive)?.Value ?? 0;
        _livesStep.ActiveSelf = minutes > 0;
        _info1Text.Text = _info1Text.Text.Replace("{1}", minutes.ToString(CultureInfo.InvariantCulture)).Replace("{2}", "{1}");
        foreach (var info in new[] { _info1Text, _info2Text, _info3Text })
            info.Text = TextTagsSetter.GetLoopOnlyFormattedMaterialText(info.Text, MaterialNames.MaterialDarkGreen, TextTagsSetter.FindMax(info.Text));
    }
}
