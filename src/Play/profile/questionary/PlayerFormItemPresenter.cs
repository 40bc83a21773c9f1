using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui;
using engine.ui.controls;
using model.content;
using views;

namespace profile.questionary;

/// <summary>An answer that the player can choose.</summary>
public sealed class PlayerFormItemPresenter : BaseViewCoreController
{
    const float Dimmed = 0.8f;

    [Bound] Label _answerText;
    [Bound] Button _button;
    [Bound] Image _checkmark;
    [Bound] CanvasGroup _group;

    public event Action<PlayerFormItemPresenter>? Clicked;

    public QuestionPoolAnswerModel AnswerModel { get; private set; } = new();

    public bool Checked
    {
        get;
        set
        {
            field = value;
            _checkmark.Node.ActiveSelf = value;
        }
    }

    public void Init(QuestionPoolAnswerModel answer)
    {
        AnswerModel = answer;
        _answerText.Text = LocalizationManager.GetTranslation(answer.Locale);
        Checked = false;
        _button.Clicked.Set(() => Clicked?.Invoke(this));
    }

    /// <summary>Dims the answer slightly when enough others are chosen. Choosing it then replaces one of them.</summary>
    public void Dim(bool isDimmed) => _group.Alpha = isDimmed ? Dimmed : 1;
}
