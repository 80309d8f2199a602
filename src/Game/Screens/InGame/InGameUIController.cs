using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The pages that lie over a level, one at a time.</summary>
public partial class InGameUIController : Singleton<InGameUIController>
{
    /// <summary>The page of a kind.</summary>
    public T? GetUI<T>()
        where T : Component => Object.GetInChildren<T>(includeInactive: true);
}
