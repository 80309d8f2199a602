using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Flow;

/// <summary>Lets the game begin in a world, with a window or without.</summary>
public static class GameStart
{
    public static void Begin(World world)
    {
        GameWorld.Enter(world);
        world.Scenes.Sources.Add(new SceneFolder(world.Assets, "scenes"));
        world.Scenes.Sources.Add(new SceneFolder(world.Assets, "levels"));
        world.Scenes.Load(BaseScenes.Boot);
    }
}
