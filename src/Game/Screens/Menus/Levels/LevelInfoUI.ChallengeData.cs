using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

public sealed partial class LevelInfoUI
{
    /// <summary>What a panel of a challenge shows.</summary>
    /// <param name="OnClicked">Told the index.</param>
    /// <param name="Index">Its place among the level's challenges.</param>
    public readonly record struct ChallengeData(LevelData Data, Action<int> OnClicked, int Index);
}
