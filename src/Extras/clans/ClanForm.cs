using System.Globalization;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using model.user;
using server;
using views;

namespace clans;

/// <summary>The name, description, requirements and emblem of a clan. Texts are checked by the server as soon as the player has entered them.</summary>
public sealed class ClanForm : BaseViewCoreController
{
    /// <summary>Seconds without typing after which a text is checked.</summary>
    const float Pause = 0.6f;

    [Bound] ClanInputField _nameField, _descriptionField;
    [Bound] ClansComboList _comboListType, _comboListLevel;
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Button _changeEmblemButton;

    /// <summary>The current name of a clan that already exists.</summary>
    string? _oldName;

    string? _approvedName, _approvedDescription = "";
    Task<bool>? _checking;
    int _changes;

    /// <summary>Raised when the form may have become valid or invalid.</summary>
    public event Action? StateChanged;

    /// <summary>Raised when the player wants to change the emblem.</summary>
    public event Action? EmblemClicked;

    public string ClanName => _nameField.Text.Trim();

    /// <summary>The clan's description, as a single line.</summary>
    public string Description => _descriptionField.Text.Replace('\n', ' ').Trim();

    public ClanType Type => (ClanType)_comboListType.CurrentIndex;
    public int Level => int.Parse(_comboListLevel.CurrentItem, CultureInfo.InvariantCulture);
    public string Emblem { get; private set; } = "";

    /// <summary>Whether the server accepts the name and description.</summary>
    public bool IsApproved => ClanName != "" && (ClanName == _approvedName || ClanName == _oldName) && Description == _approvedDescription;

    static ClansRequestController Requests => ServerController.RequestController.ClansRequestController;

    /// <summary>The current input, for restoring it later.</summary>
    public CreateClanTabData Data => new()
    {
        NameField = _nameField.Text, DescriptionField = _descriptionField.Text, EmblemField = Emblem, LevelField = _comboListLevel.CurrentItem,
        TypeField = Type.ToString(),
    };

    /// <param name="oldName">The current name of an existing clan. Like its description, it is always allowed.</param>
    public void Restore(CreateClanTabData? data, string? oldName = null, string? oldDescription = "")
    {
        (_oldName, _approvedDescription) = (oldName, oldDescription?.Trim());
        Emblem = data?.EmblemField ?? SystemController.SystemModel.ClansModel.ClanEmblems[0].Id;
        _emblemComponent.Init(Emblem);
        if (data == null) return;
        _nameField.Text = data.NameField ?? "";
        _descriptionField.Text = data.DescriptionField ?? "";
        _comboListType.SetCurrentItem(ClansHelper.GetTypeLocalization(Enum.Parse<ClanType>(data.TypeField ?? nameof(ClanType.Public))));
        if (data.LevelField is { } level) SetLevel(level);
        Check().Forget();
    }

    /// <summary>Returns whether the form can be sent. If not, shows the reason.</summary>
    public async Task<bool> Check()
    {
        while (!IsApproved)
        {
            string before = ClanName + Description;
            if (_checking is not { IsCompleted: false }) _checking = AskServer();
            bool isAnswered = await _checking;
            if (!Exists || !isAnswered || IsApproved || before == ClanName + Description) break;
        }
        StateChanged.Tell();
        return IsApproved;
    }

    /// <summary>Shows that a name is missing.</summary>
    public void AskForName() => _nameField.Say(ScriptLocalization.clan_create_buttom_need_name);

    /// <summary>Shows why the form has not been accepted.</summary>
    public void Say(string term) => _nameField.Say(LocalizationManager.GetTranslation(term));

    protected override void OnCreate()
    {
        var model = SystemController.SystemModel.ClansModel;
        _nameField.Init(model.MaxClanNameLength);
        _descriptionField.Init(model.MaxClanDescriptionLength);
        _comboListType.Init([ClansHelper.GetTypeLocalization(ClanType.Public), ClansHelper.GetTypeLocalization(ClanType.Private)]);
        ShowLevels([]);
        _changeEmblemButton.Clicked.Add(() => EmblemClicked.Tell());
        foreach (var field in new[] { _nameField, _descriptionField })
        {
            field.Changed.Add(_ => CheckSoon().Forget());
            field.EndEdit.Add(_ => CheckIfNamed());
        }
    }

    void CheckIfNamed()
    {
        if (ClanName != "") Check().Forget();
        else StateChanged.Tell();
    }

    async Task CheckSoon()
    {
        int change = ++_changes;
        StateChanged.Tell();
        await Wait.Seconds(Pause);
        if (Exists && change == _changes) CheckIfNamed();
    }

    /// <returns>False if there was no answer.</returns>
    async Task<bool> AskServer()
    {
        try
        {
            string name = ClanName, description = Description;
            bool isAnswered = await Approve(_nameField, name, mustBeFree: true, () => _approvedName = name);
            return isAnswered && await Approve(_descriptionField, description, mustBeFree: false, () => _approvedDescription = description);
        }
        finally
        {
            _checking = null;
        }
    }

    async Task<bool> Approve(ClanInputField field, string text, bool mustBeFree, Action approve)
    {
        if (text == "" || mustBeFree && text == _oldName)
        {
            if (text == "" && !mustBeFree) approve();
            return true;
        }
        var answer = await Requests.CheckName(text, mode: _oldName != null ? 1 : 0);
        if (!Exists) return false;
        bool isStillThere = text == (mustBeFree ? ClanName : Description);
        if (answer is { BlackListOk: true } && (answer.IsFree || !mustBeFree)) approve();
        else if (isStillThere)
        {
            field.Say(answer == null ? LocalizationManager.GetTranslation(mustBeFree ? "clan_create_not_checked" : "clan_create_text_not_checked")
                : answer.BlackListOk ? ScriptLocalization.clan_create_nikname_error_reservation : ScriptLocalization.clan_chat_send_bubble_text);
            // A player who is still typing can correct it.
            if (answer is { BlackListOk: false } && !field.IsFocused) field.Text = "";
        }
        return answer != null;
    }

    void SetLevel(string level)
    {
        // An earlier leader may have required a level that this player cannot choose.
        ShowLevels([int.Parse(level, CultureInfo.InvariantCulture)]);
        _comboListLevel.SetCurrentItem(level);
    }

    void ShowLevels(int[] others)
    {
        var levels = ClansHelper.GetComboClanLevels(SystemController.User.MaxCompletedMatch3Level, SystemController.SystemModel.ClansModel.StartLevel);
        _comboListLevel.Init([.. levels.Union(others).Order().Select(static level => level.ToString(CultureInfo.InvariantCulture))],
            ScriptLocalization.clan_create_lvl_limit_min, ScriptLocalization.clan_create_lvl_limit_max);
    }
}
