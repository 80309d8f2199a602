using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Themes;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The pictures of levels, read while the player scrolls. A level without one, or whose picture is still on its way, has that of its theme.</summary>
internal sealed class LevelPictures(World world)
{
    private readonly Dictionary<int, AssetLoading<Texture>?> _pictures = [];

    public LevelThemeSO Themes { get; } = world.Assets.Load<LevelThemeSO>("data/themes.json");

    /// <summary>The level's own picture, on its way in; none if it has none.</summary>
    public AssetLoading<Texture>? Find(LevelData level)
    {
        // Both rounds are played in the same places.
        int id = level.ID % LevelDataManager.SecondRoundLevelIndexOffset;
        if (_pictures.TryGetValue(id, out AssetLoading<Texture>? picture)) return picture;
        string path = $"textures/levels/{id}.png";
        return _pictures[id] = world.Assets.Has(path) ? world.Assets.LoadInBackground<Texture>(path) : null;
    }
}
