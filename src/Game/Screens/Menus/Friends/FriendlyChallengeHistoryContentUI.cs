/*
 * Lists the races with friends on a slab and shows the chosen one beside it. SetData must be
 * called once the page has a World: it builds the picture store and the list, then opens the race
 * that was open last. Rows call OnElementClicked, which moves the shared index, refreshes the rows
 * and fills the details. The pictures are freed when the page is disabled.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>All races between the player and friends, the newest first, and what the chosen one was like.</summary>
public sealed class FriendlyChallengeHistoryContentUI : BaseCustomContent
{
    private const float SlabWidth = 1080f;
    private const float ListWidth = 880f;

    /// <summary>It opens where it was left.</summary>
    private static int openedElementIndex;

    private readonly SlabPage _page = new(SlabWidth, "history", viewShare: 0.45f);
    private readonly ExtendedMatchHistoryContentUI _details = new();
    private ScrollList<FriendlyChallenge>? _osv;
    private LevelPictures? _pictures;

    public FriendlyChallengeHistoryContentUI()
        : base("history")
    {
        Place = Place.Fill();
        _page.Slab.Children.Add(new PageHeading("Match history"));
        _page.View.Children.Add(_details);
        Children.Add(
        [
            _details.Ground,
            _page,
            new GenericButton("Back", CloseFromContent) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) },
            _details.Way,
        ]);
        SizeChanged += Arrange;
    }

    internal int OpenedElementIndex => openedElementIndex;

    public void SetData(IReadOnlyList<FriendlyChallenge> challenges)
    {
        // Races whose friend is no longer known are left out, so an index counts within this
        // shorter list and not within the one passed in.
        FriendlyChallenge[] known = [.. challenges.Where(static challenge => GetFriendWithID(challenge.FriendId) is not null)];
        if (known.Length < challenges.Count) D.LogError("friend not found, this should not happen >:(");
        _pictures = new LevelPictures(World!);
        _osv = new ScrollList<FriendlyChallenge>(() => new FriendlyChallengeHistoryElementUI(this, _pictures))
        {
            CellSize = new(0f, 116f), Spacing = new(0f, 18f), Padding = new Insets(0f, 16f, 0f, 190f), Empty = new Label("No races yet", TextStyles.Title) { Place = Place.TopLeft(20f, 30f) },
        };
        _page.Slab.Children.Add(_osv);
        // The constructor had no list to place yet, so the new one is placed here.
        Arrange();
        // The index outlives the page and the list may have shrunk: 7 with three races left
        // becomes 2. With none, Math.Max keeps the upper bound at 0, since Math.Clamp throws when
        // it is below the lower one. The details then get null and hide. Rows compare themselves
        // with the index, so it is set before they are shown.
        openedElementIndex = Math.Clamp(openedElementIndex, 0, Math.Max(0, known.Length - 1));
        _osv.Show(known, openedElementIndex);
        _details.SetData(known.ElementAtOrDefault(openedElementIndex), _pictures);
    }

    public void OnElementClicked(int index)
    {
        // A click and a selection can both report the same row, and the second then costs nothing.
        if (_osv is null || index == openedElementIndex) return;
        openedElementIndex = index;
        // The row chosen before has to lose its colours as well as the new one gain them.
        _osv.Refresh();
        _details.SetData(_osv.Entries[index], _pictures!);
    }

    protected override void OnDisabled() => _pictures?.FreeAll();

    private void Arrange()
    {
        bool isUpright = _page.IsUpright;
        _osv?.IsLeaning = !isUpright;
        // What the overhang takes from the first value it adds to the second, so their sum stays
        // 976: an overhang of 100 gives 780 and 196.
        float aside = Slab.FindOverhang(Rect.Size.Y);
        _osv?.Place = isUpright ? Place.Fill(40f, 120f, 40f) : Place.AlongLeft(ListWidth - aside, 96f + aside, 130f);
    }
}
