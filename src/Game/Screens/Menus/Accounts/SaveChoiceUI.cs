/*
 * Lets the player keep one of two saves and reports its index through a callback. Open checks the
 * input and queues the popup, whose content is then filled by Init; where it can't ask, it calls
 * back with the recommended index straight away. Either button leads through ConfirmPick to a
 * question, and only its Keep button reaches PickAndClose. Closing the window without a choice
 * picks the right-hand save. All picks end in Pick, where _isChosen lets just the first one
 * through.
 */
using System.Globalization;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>Two saves side by side, of which the player keeps one. The better one stands on the right, and is taken by whoever goes on without a choice.</summary>
public sealed class SaveChoiceUI : BaseCustomContent
{
    private const float SlabWidth = 930f;

    private static readonly TextStyle Details = TextStyles.Title with { Size = 44f, LineHeight = 1.5f };

    private readonly SlabPage _page = new(SlabWidth, viewShare: 0.5f);
    private readonly Label _leftDetailsText = new("", Details) { Place = Place.TopLeft(92f, 90f, 800f), Colour = Palette.Mist };
    private readonly Label _rightDetailsText = new("", Details) { Place = Place.TopLeft(60f, 90f, 760f) };
    private readonly GenericButton _leftButton = new() { Place = Place.BottomLeft(92f, 90f) };
    private readonly GenericButton _rightButton = new() { Place = Place.BottomLeft(60f, 90f) };
    private int _leftIndex;
    private int _rightIndex;
    private IReadOnlyList<SaveSummary> _saves = [];
    private Action<int>? _choose;
    /// <summary>
    /// True once the callback has been given an index; Init sets it back for a new question.
    /// </summary>
    private bool _isChosen;

    public SaveChoiceUI()
        : base("saves")
    {
        Place = Place.Fill();
        _page.Slab.Children.Add([_leftDetailsText, _leftButton]);
        _page.View.Children.Add([_rightDetailsText, _rightButton]);

        // The world shines through, but the figures can be read.
        Children.Add([new Shape(Surfaces.Plain(Palette.Ink8.WithAlpha(0.62f), 0f)) { Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.Reach, -LayoutBox.Reach, -LayoutBox.Reach) }, _page]);
    }

    /// <summary>Asks the player. Where that can't be done the recommended one is taken.</summary>
    public static void Open(IReadOnlyList<SaveSummary>? options, int recommendedIndex, Action<int> choose)
    {
        // A null list fails the pattern too, and is logged with an empty count. In this branch and
        // the next, choose runs before Open returns; in the last it runs only when the player has
        // decided.
        if (options is not { Count: 2 } || recommendedIndex is not (0 or 1))
        {
            D.LogError($"{nameof(SaveChoiceUI)}: expected two saves, got {options?.Count}; taking the recommended one.");
            choose(recommendedIndex);
        }
        else if (PopupController.Instance is not { } popups)
        {
            D.LogError($"{nameof(SaveChoiceUI)}: PopupController is missing; taking the recommended one.");
            choose(recommendedIndex);
        }
        else
        {
            popups.EnqueueRequest(CustomContentType.SaveChoice, onContentCreated: content => (content as SaveChoiceUI)?.Init(options, recommendedIndex, choose));
        }
    }

    /// <summary>
    /// Must run before a pick can count, as Pick does nothing while _choose is null. The
    /// recommended save goes to the right: for index 0, 1 - 0 puts save 1 on the left and save 0 on
    /// the right.
    /// </summary>
    public void Init(IReadOnlyList<SaveSummary> options, int recommendedIndex, Action<int> onChosen)
    {
        EmailVerificationUI.LookAtRider(isOpen: true);
        (_saves, _choose, _isChosen) = (options, onChosen, false);
        (_leftIndex, _rightIndex) = (1 - recommendedIndex, recommendedIndex);
        _leftDetailsText.Text = Describe(options[_leftIndex]);
        _rightDetailsText.Text = Describe(options[_rightIndex]);
        _leftButton.SetText(GenericButtonType.Neutral, ButtonLabel(options[_leftIndex]));
        _rightButton.SetText(GenericButtonType.Highlight, ButtonLabel(options[_rightIndex]));
        // The first argument is the save to keep, the second the one to be replaced. Both fields
        // are read at the click, not here.
        _leftButton.OnClick = () => ConfirmPick(_leftIndex, _rightIndex);
        _rightButton.OnClick = () => ConfirmPick(_rightIndex, _leftIndex);
    }

    /// <summary>
    /// With the right button selected, confirming by keyboard asks about the recommended save.
    /// </summary>
    public override void OnShowAnimationComplete() => World!.UI.Select(_rightButton);

    /// <summary>Whoever closes the window has made no choice.</summary>
    public override void OnClosed()
    {
        EmailVerificationUI.LookAtRider(isOpen: false);
        // After PickAndClose this has no effect, since _isChosen is set by then; otherwise it is
        // what takes the recommended save.
        Pick(_rightIndex);
    }

    /// <summary>
    /// The line with the age is left out when the save has no time. The invariant culture keeps the
    /// digit grouping the same on every system, so 12345 gems read "12,345".
    /// </summary>
    public static string Describe(SaveSummary save)
    {
        string saved = save.SavedAtUtc is { } time ? $"\n<size=80%>saved {TimeAgo(time)}</size>" : "";
        return string.Create(
            CultureInfo.InvariantCulture,
            $"<b>{SourceName(save.Source)}</b>{saved}\n\nStars {save.Progress.Stars}/{SaveSummary.MaxStars}\n"
            + $"Challenges {save.Progress.ChallengesCompleted}/{MaxChallenges()}\nBikes {save.Progress.BikesOwned}/{MaxBikes()}\nGems {save.Gems:N0}\nCoins {save.Coins:N0}");
    }

    public static string ButtonLabel(SaveSummary save) => save.Source switch
    {
        SaveSource.PlatformCloud => "Folder",
        SaveSource.Playfab => "Account",
        _ => "This device",
    };

    public static string SourceName(SaveSource source) => source switch
    {
        SaveSource.PlatformCloud => "Folder save",
        SaveSource.Playfab => "Account save",
        _ => "This device",
    };

    /// <summary>
    /// Begins in lower case to fit inside a sentence; ConfirmPick raises the first letter where it
    /// opens one. Sources other than the two named count as this device.
    /// </summary>
    public static string SaveInSentence(SaveSource source) => source switch
    {
        SaveSource.PlatformCloud => "the save in your folder",
        SaveSource.Playfab => "the account save",
        _ => "the save on this device",
    };

    /// <summary>
    /// Expects UTC, because the subtraction ignores the kind of the DateTime. Fractions are cut
    /// off: 90 minutes give "1 h ago" and 47 hours "1 d ago". A time ahead of this clock gives a
    /// negative span and so "just now".
    /// </summary>
    public static string TimeAgo(DateTime utc) => (DateTime.UtcNow - utc) switch
    {
        { TotalHours: < 1d } => "just now",
        { TotalDays: < 1d } span => $"{(int)span.TotalHours} h ago",
        var span => $"{(int)span.TotalDays} d ago",
    };

    /// <summary>
    /// Null levels add nothing, and without a manager the total is 0.
    /// </summary>
    private static int MaxChallenges() => LevelDataManager.Instance?.Levels.Sum(static level => level?.GetChallengeCount() ?? 0) ?? 0;

    private static int MaxBikes() => BikeDataManager.Instance?.BikeCount ?? 0;

    /// <summary>
    /// Nothing is decided here: the Back button has no callback, so it leaves the choice open.
    /// </summary>
    private void ConfirmPick(int keepIndex, int replaceIndex)
    {
        if (_isChosen) return;
        string replaced = SaveInSentence(_saves[replaceIndex].Source);
        new Confirmable.Builder()
            .SetTitleAndDescr(
                $"Keep {SaveInSentence(_saves[keepIndex].Source)}?",
                $"{char.ToUpperInvariant(replaced[0])}{replaced[1..]} will be replaced with it. This can't be undone.")
            .SetRightButton(new Confirmable.ButtonArgs("Keep", 4f, GenericButtonType.Highlight))
            .SetLeftButton(new Confirmable.ButtonArgs("Back", 4f, GenericButtonType.Neutral))
            .SetRightCallback(() => PickAndClose(keepIndex))
            .BuildAndOpen();
    }

    private void PickAndClose(int index)
    {
        // Has to come before closing. The other way round, OnClosed could pick the right-hand save
        // first, and a choice of the left one would be lost.
        Pick(index);
        CloseFromContent();
    }

    private void Pick(int index)
    {
        if (_isChosen || _choose is null) return;
        // Set before the callback runs, so that a pick made from within it is ignored.
        _isChosen = true;
        _choose(index);
    }
}
