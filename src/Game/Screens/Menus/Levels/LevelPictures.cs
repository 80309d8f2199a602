using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Themes;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>
/// The pictures of levels, read while the player scrolls. A level without one has that of its theme.
/// Each takes more than a megabyte, so only those stay that were asked for last, and none while no list is seen.
/// </summary>
internal sealed class LevelPictures(World world)
{
    /// <summary>More than a screen shows.</summary>
    private const int Most = 48;

    private readonly Dictionary<int, AssetLoading<Texture>?> _pictures = [];

    /// <summary>The levels whose pictures are held, the latest last.</summary>
    private readonly List<int> _held = new(Most + 1);

    public LevelThemeSO Themes { get; } = world.Assets.Load<LevelThemeSO>("data/themes.json");

    /// <summary>The level's own picture, on its way in; none if it has none.</summary>
    public AssetLoading<Texture>? Find(LevelData level)
    {
        // Both rounds are played in the same places.
        int id = level.ID % LevelDataManager.SecondRoundLevelIndexOffset;
        if (!_pictures.TryGetValue(id, out AssetLoading<Texture>? picture))
        {
            string path = $"textures/levels/{id}.jpg";
            _pictures[id] = picture = world.Assets.Has(path) ? world.Assets.LoadInBackground<Texture>(path) : null;
        }

        if (picture is null) return null;
        _held.Remove(id);
        _held.Add(id);
        if (_held.Count > Most) Free(_held[0]);
        return picture;
    }

    public void FreeAll()
    {
        while (_held.Count > 0) Free(_held[^1]);
    }

    private void Free(int id)
    {
        _held.Remove(id);
        _pictures.Remove(id, out AssetLoading<Texture>? picture);

        // One on its way in is not worth waiting for.
        if (picture is not { IsDone: true }) return;
        Texture texture = picture.Asset;
        world.Assets.Free(texture);
        texture.Destroy();
    }
}
