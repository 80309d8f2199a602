/*
 * Lists the levels of the tournament with index 1 as buttons, built when it is first enabled and
 * sharing one set of pictures that is freed on disabling.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>The levels of the second tournament, to be ridden alone.</summary>
public sealed class TournamentPractiseContent : BaseCustomContent
{
    private LevelPictures? _pictures;

    public TournamentPractiseContent()
        : base("practice") => Layout = new ColumnLayout(14f) { FillsAcross = true, Padding = new Insets(24f, 8f, 24f, 16f) };

    protected override void OnEnabled()
    {
        // A filled list is kept, so later calls end here. Without a TournamentManager nothing is
        // stored, and the next enabling tries again.
        if (_pictures is not null || TournamentManager.Instance is not { } tournaments) return;
        _pictures = new LevelPictures(World!);
        LevelData[] levels = tournaments.GetAllTournamentLevelsByID(1);
        for (int round = 0; round < levels.Length; round++) Children.Add(new TournamentPractiseElementUI(round + 1, levels[round], _pictures));
    }

    protected override void OnDisabled() => _pictures?.FreeAll();
}
