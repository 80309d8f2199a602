using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Flow;

/// <summary>Lets the game begin in a world, with a window or without.</summary>
public static class GameStart
{
    private const string Scenes = "scenes";

    /// <summary>What the loading screen shows first.</summary>
    private const string FirstPicture = "textures/lands/mountain.jpg";

    /// <summary>
    /// Lets other threads read what the game begins with, while a window opens. Only a few of them: more would hold up the one that opens it.
    /// </summary>
    public static AssetStore ReadAhead()
    {
        Task.Run(UISystem.ReadAhead);
        var assets = new AssetStore();
        assets.LoadInBackground<Texture>(FirstPicture);
        Task.Run(() =>
        {
            var scenes = new SceneFolder(assets, Scenes);
            foreach (string scene in new[] { BaseScenes.Boot, BaseScenes.Data, BaseScenes.Game, BaseScenes.Menu }) scenes.ReadAhead(scene);
        });
        return assets;
    }

    public static void Begin(World world)
    {
        GameWorld.Enter(world);
        world.Scenes.Sources.Add(new SceneFolder(world.Assets, Scenes));
        world.Scenes.Sources.Add(new SceneFolder(world.Assets, "levels"));
        world.Scenes.Load(BaseScenes.Boot);
    }
}
