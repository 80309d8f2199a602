/*
 * Lets the player edit the stored name and shows level, experience and collected totals beside
 * what ProfilePage draws. Each change of the text is filtered by TestForAllowedLetters, and the
 * end of editing leads to OnNameChanged, which stores the name. OnEnabled reads everything anew
 * from the providers and managers, except the totals, which are built once.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus.Players;

/// <summary>The player, who can take another name here, and how far he has come.</summary>
public sealed class LocalProfileContentUI : ProfilePage
{
    private static readonly TextStyle Level = TextStyles.Title with { Weight = 900, Wraps = false };

    private readonly TextField _playerName;
    private readonly Label _forbiddenCharacterInfo = new("", TextStyles.Note) { Colour = Palette.Red, Place = Place.TopLeft(96f, 156f, 700f, 34f) };
    private readonly Label _currentLevel = new("", Level) { Place = Place.TopLeft(96f, 196f) };
    private readonly Label _nextLevel = new("", Level) { Place = Place.TopLeft(960f, 196f), Colour = Palette.Mist };
    private readonly ProgressBar _experienceSlider = new() { Place = Place.TopLeft(176f, 208f, 760f, 26f) };
    private readonly Label _experienceAmount = new("", TextStyles.Note with { Weight = 700, Wraps = false }) { Place = Place.TopLeft(176f, 242f), Colour = Palette.Mist };
    private readonly UIElement _totals = new("totals") { Place = Place.TopLeft(96f, 826f, null, 60f), Layout = new RowLayout(46f) };

    /// <summary>
    /// Creates the field here so that the private constructor can both hand it to the base as the
    /// title and keep it in _playerName.
    /// </summary>
    public LocalProfileContentUI()
        : this(new TextField("name") { BestSize = new(520f, 100f), Style = TextStyles.Head with { Wraps = false, ReadsMarks = false } })
    {
    }

    private LocalProfileContentUI(TextField name)
        : base("profile", name)
    {
        _playerName = name;
        // Filtering runs on each change, storing only at the end of editing, so half-typed names
        // are not saved.
        _playerName.Changed = _ => TestForAllowedLetters();
        _playerName.EditEnded = _ => OnNameChanged();
        Head.Children.Add(new Framework.GenericButton("", _playerName.BeginEdit) { Icon = "Pencil", Type = Framework.GenericButtonType.Neutral, Size = ButtonSize.SmallSquare });
        // Leaves room above for the level, the bar and the ranks, which Show puts at 300, and
        // below for the totals at 826.
        Races.Place = Place.TopLeft(96f, 570f);
        Page.Slab.Children.Add([_forbiddenCharacterInfo, _currentLevel, _nextLevel, _experienceSlider, _experienceAmount, _totals]);
        Components.Add(new ToggleKeyboardKeys());
    }

    /// <summary>Takes out what no name may hold, and says so.</summary>
    public void TestForAllowedLetters() =>
        Helpers.RemoveForbiddenCharactersUsingRegex(SetNameUI.RegexPattern, _playerName, SetNameUI.MostCharacters, _forbiddenCharacterInfo);

    /// <summary>Stores the name, unless there is none, and lets friends see it.</summary>
    public void OnNameChanged()
    {
        // An empty name or one of spaces alone is not stored; the field goes back to the name that
        // was stored last.
        if (string.IsNullOrWhiteSpace(_playerName.Text))
        {
            _playerName.SetSilently(PlayerPrefsHelper.PlayerName);
            return;
        }

        // Set before the comparison below, so a player who confirms the name he already has also
        // counts as having set one.
        PlayerPrefsHelper.HasSetName = true;
        if (_playerName.Text == PlayerPrefsHelper.PlayerName) return;
        PlayerPrefsHelper.PlayerName = _playerName.Text;
        // Runs after the new name is stored, and only for players who have added friends; an
        // unchanged name never gets this far.
        if (PlayerPrefsHelper.HasAddedFriends) FriendListManager.AddProfile();
    }

    protected override void OnEnabled()
    {
        PlayerProfileExtended profile = LocalProfileProvider.GetExtended();
        // Must come before the rest only in so far as the base fills ranks and races from the same
        // profile; the tuple holds the wins and losses against all friends together.
        Show(profile, FriendListManager.GetTotalWinLossFriendAgainstFriends(), "won against friends", top: 300f);
        _playerName.SetSilently(profile.Name ?? "");
        // Hides a warning left over from an earlier visit.
        _forbiddenCharacterInfo.IsActiveItself = false;
        (_currentLevel.Text, _nextLevel.Text) = ($"{profile.Level}", $"{profile.Level + 1}");
        if (LevelExperienceManager.Instance is { } experience)
        {
            int needed = experience.GetExperienceRequiredForNextLevel();
            _experienceAmount.Text = $"{experience.GetCurrentExperience():N0}/{needed:N0} XP";
            // If nothing is needed for a next level the bar stands full instead of dividing by
            // zero. With 300 of 1,200 it stands at 0.25, under a text of 300/1,200 XP in a culture
            // that groups by commas.
            _experienceSlider.Value = needed > 0 ? experience.GetCurrentExperience() / (float)needed : 1f;
        }

        // The row stays filled when the page is disabled, so without this check each further
        // enabling would add the same four totals again.
        if (_totals.Children.Count > 0) return;
        LevelDataManager? levels = LevelDataManager.Instance;
        SecretCollectibleManager? boxes = SecretCollectibleManager.Instance;
        AddTotal("Star", levels?.GetTotalCountOfCollectedStars(), levels?.GetTotalCountOfStars());
        AddTotal("MoneyBox", boxes?.SecretCollectiblesCollected, boxes?.TotalNumberOfSecrets);
        AddTotal("Challenge", ChallengeProgress.GetCompletedChallengesCount(), ChallengeProgress.GetTotalCountOfChallenges());
        AddTotal("Sponsor", SponsorTrack.TotalSponsors, SponsorTrack.MaxSponsors);
    }

    /// <summary>
    /// A manager that is not there gives null for both numbers, which is shown as 0/0.
    /// </summary>
    private void AddTotal(string icon, int? done, int? all) => _totals.Children.Add(new UIElement(icon)
    {
        Layout = new RowLayout(10f), Children = { new IconImage(icon, 50f), new Label($"{done ?? 0}<size=32>/{all ?? 0}</size>", TextStyles.Title with { Wraps = false }) },
    });
}
