/*
 * Builds one row of the challenge list, whose look and buttons depend on whether the level is
 * known. The row decides nothing itself: its buttons call the actions it was given.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>A challenge that waits for the player: its level, and the way there.</summary>
internal sealed class AcceptFriendChallengeElementUI : Shape
{
    private static readonly TextStyle LevelStyle = TextStyles.Title with { Size = 36f, Wraps = false, LeastSize = 24f };

    /// <param name="level">None where this game doesn't have it.</param>
    public AcceptFriendChallengeElementUI(LevelData? level, Action<GenericButton> accept, Action dismiss)
        : base(level is null ? Surfaces.Rise with { Lean = Surfaces.Lean } : Surfaces.Plate)
    {
        BestSize = new(0f, 116f);
        IsTouchTarget = false;
        Layout = new RowLayout(20f) { Padding = new Insets(44f, 0f, 36f, 0f) };
        Children.Add(new Label(level?.GetTitle() ?? "-- - Unknown Level", LevelStyle) { Flexible = new(1f, 0f), Colour = level is null ? Palette.Mist : Palette.Ink8 });
        // Only a challenge that can't be raced gets a cross here, so dismiss is never called for a
        // known level.
        if (level is null) Children.Add(new GenericButton("", dismiss) { Icon = "Cross", Type = GenericButtonType.Negative, Size = ButtonSize.SmallSquare });
        var way = new GenericButton(level is null ? "Update" : "Race!") { Type = level is null ? GenericButtonType.Neutral : GenericButtonType.Highlight, Size = ButtonSize.Small };
        // Assigned after construction because the action is handed the button itself, which
        // OnAccept sets to waiting. Race! and Update both call accept, which looks the level up
        // again to tell them apart.
        way.OnClick = () => accept(way);
        Children.Add(way);
    }
}
