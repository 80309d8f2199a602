using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>
/// A part of a level that no ride changes: it stays, with all that it has built, when the level begins anew. Everything else is made once more.
/// It may look for other parts while it builds, but hold on only to those that its file names.
/// </summary>
public interface ISteady
{
    /// <summary>Whether a part of its object can stay: itself, and perhaps another that it alone has changed.</summary>
    bool Stays(Component part) => part == this;

    /// <summary>Whether a ride can change a thing, or anything below it.</summary>
    static bool IsLoose(SceneObject thing) =>
        thing.GetAllInChildren<Component>(includeInactive: true).Exists(static part => part is not (Drawable or Collider or ISteady));
}
