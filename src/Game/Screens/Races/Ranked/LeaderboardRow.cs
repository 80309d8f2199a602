/*
 * Shows one entry of the leaderboard: rank, flag, name and levels on a rounded ground. The parts
 * are built once, and Show sets everything that depends on the entry, so that a row which gets
 * another entry keeps nothing of the one before. The player's own row has its own ground and
 * colours, and takes name and country from the player's current data instead of the entry.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Races.Ranked;

/// <summary>One of the ten best. The player's own row stands out.</summary>
internal sealed class LeaderboardRow : ListRow<LeaderboardData>
{
    private const float Corner = 18f;

    private static readonly TextStyle NameStyle = TextStyles.Title with { Size = 38f, Wraps = false, ReadsMarks = false, LeastSize = 28f, MostLines = 1 };
    private static readonly TextStyle Figures = NameStyle with { HasEvenFigures = true, Alignment = TextAlignment.Right };
    private static readonly ShapeStyle Calm = Surfaces.Rise with { Corners = new(Corner), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Own = Surfaces.Plate with { Corners = new(Corner) };

    private readonly Shape _ground = new(Calm) { Place = Place.Fill(), IsTouchTarget = false };
    private readonly Label _rank = new("", Figures) { Place = Place.Left(20f, 56f, 46f) };
    private readonly Image _flag = new("flag") { Place = Place.Left(106f, 54f, 36f), KeepsAspect = true };
    private readonly Label _name = new("", NameStyle) { Place = Place.Left(188f, 420f, 46f) };
    private readonly Label _levels = new("", Figures) { Place = Place.Right(34f, 220f, 46f) };

    public LeaderboardRow()
        : base("place")
    {
        (FocusCorners, FocusLean) = (new(Corner), Surfaces.Lean);
        // The ground fills the row and comes first, so that the other parts lie on it.
        Children.Add([_ground, _rank, _flag, _name, _levels]);
    }

    protected override void Show(LeaderboardData entry)
    {
        bool isOwn = entry.IsLocalPlayer;
        Colour ink = isOwn ? Palette.Ink8 : Colour.White;
        _ground.Style = isOwn ? Own : Calm;
        // Ranks in the data count from 0: rank 0 is shown as 1, rank 9 as 10.
        _rank.Text = $"{entry.rank + 1}";

        // The player may have another name by now than others know.
        (string name, string? flag) = isOwn ? (PlayerPrefsHelper.PlayerName, PlayfabManager.CountryCode) : (ProfanityFilter.GetProfanityFilteredName(entry.name ?? ""), entry.flag);
        _flag.Texture = GameData.Instance?.GetFlagSprite(flag);
        // Without a name the row shows "--" and no flag. This is set both ways, so that the flag
        // comes back when the row gets an entry with a name.
        _flag.IsActiveItself = name.Length > 0;
        _name.Text = name.Length > 0 ? name : "--";
        // The entry's trophies are what the page calls levels: 1 gives "1 level", while 0 gives "0
        // levels".
        _levels.Text = entry.trophies == 1 ? "1 level" : $"{entry.trophies} levels";
        (_name.Colour, _levels.Colour, _rank.Colour) = (ink, ink, isOwn ? Palette.Ember : Palette.Mist);
    }
}
