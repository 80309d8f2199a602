using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Lets players choose the name that others see.</summary>
public sealed class SetNameUI : BaseCustomContent
{
    internal const int MostCharacters = 12;

    /// <summary>Finds all but letters with their signs, digits and three signs more.</summary>
    internal const string RegexPattern = @"[^\w\p{M}\-\+]";

    private readonly TextField _nameInput = new() { Place = Place.Fill() };
    private readonly Label _forbiddenCharacterText = new("", TextStyles.Note) { Colour = Palette.Red, Place = Place.Left(8f) };
    private readonly GenericButton _okButton;

    public SetNameUI()
    {
        _okButton = new GenericButton("OK", OnEditFinished) { Type = GenericButtonType.Highlight };
        _nameInput.Changed = _ => TestForAllowedLetters();
        EmailVerificationUI.LeadOn(_nameInput, _okButton);
        Layout = new ColumnLayout(14f) { FillsAcross = true };
        Children.Add(
        [
            new UIElement("name") { BestSize = new(0f, 96f), Children = { _nameInput } },
            new UIElement("hint") { BestSize = new(0f, 40f), Flexible = new(0f, 1f), Children = { _forbiddenCharacterText } },
            _okButton,
        ]);
        Components.Add(new ToggleKeyboardKeys());
    }

    public override void OnShowAnimationComplete() => _nameInput.BeginEdit();

    /// <summary>Takes out what no name may hold, and says so.</summary>
    public void TestForAllowedLetters() =>
        Helpers.RemoveForbiddenCharactersUsingRegex(RegexPattern, _nameInput, MostCharacters, _forbiddenCharacterText);

    /// <summary>Stores the name, unless there is none.</summary>
    public void OnNameChanged()
    {
        if (string.IsNullOrWhiteSpace(_nameInput.Text)) _nameInput.SetSilently(PlayerPrefsHelper.PlayerName);
        PlayerPrefsHelper.PlayerName = _nameInput.Text;
        PlayerPrefsHelper.HasSetName = true;
    }

    /// <summary>Friends are told the new name, not the old one.</summary>
    public void OnEditFinished()
    {
        OnNameChanged();
        if (PlayerPrefsHelper.HasAddedFriends) FriendListManager.AddProfile();
        CloseAllFromContent();
    }

    protected override void OnEnabled()
    {
        _nameInput.SetSilently(PlayerPrefsHelper.PlayerName);
        _forbiddenCharacterText.IsActiveItself = false;
    }
}
