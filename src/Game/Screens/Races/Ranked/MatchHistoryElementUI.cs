/*
 * Fills one row of the match history. The base row brings the level's display and the labels for
 * opponent, note and result; this class adds the flag and the trophies, and Show sets them all
 * from the entry.
 */
using System.Globalization;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races.Ranked;

/// <summary>A match of the league, and what it has brought.</summary>
internal sealed class MatchHistoryElementUI : MatchRow<MatchHistoryData>
{
    /// <summary>
    /// Ends at 246, which keeps it clear of the 272 that the constructor gives the base as its
    /// left.
    /// </summary>
    private readonly Image _opponentFlag = new("flag") { Place = Place.Left(186f, 60f, 40f), KeepsAspect = true };
    private readonly Label _trophies = new("", TextStyles.Body with { Weight = 800, Wraps = false, HasEvenFigures = true, Alignment = TextAlignment.Right }) { Place = Place.BottomRight(40f, 12f, 240f, 40f) };

    public MatchHistoryElementUI(LevelPictures pictures)
        : base(pictures, left: 272f)
    {
        // In a row 116 high the result reaches from 14 to 64 and the trophies from 64 to 104, so
        // they meet without overlapping.
        Result.Place = Place.TopRight(40f, 14f, 240f, 50f);
        Children.Add([_opponentFlag, _trophies]);
    }

    protected override void Show(MatchHistoryData entry)
    {
        // The level stays null if there is no level manager or the match wasn't on a main level,
        // and ShowLevel is called all the same.
        LevelData? level = LevelDataManager.Instance is { } levels && levels.IsMainLevel(entry.ID) ? levels.GetLevelData(entry.ID) : null;
        ShowLevel(level);
        OpponentName.Text = ProfanityFilter.GetProfanityFilteredName(entry.name);
        _opponentFlag.Texture = GameData.Instance?.GetFlagSprite(entry.flag);
        // The invariant culture keeps the date in the same form whatever the language of the
        // device.
        Note.Text = entry.timeStamp.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        Note.Colour = Palette.Mist;
        (Result.Text, Result.Colour) = entry.won ? ("You won", Palette.Green) : ("You lost", Palette.Red);
        // The three parts of the format are for gain, loss and none: 25 gives "+25", -8 gives "-8"
        // and 0 gives "0".
        _trophies.Text = $"<sprite name=Trophy> {entry.deltaTrophies:+0;-0;0}";
        _trophies.Colour = Colour.White;
    }
}
