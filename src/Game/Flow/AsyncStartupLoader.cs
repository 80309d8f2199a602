using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Flow;

/// <summary>Starts what the game has to read before all else, one after the other.</summary>
public sealed class AsyncStartupLoader : Component
{
    /// <summary>In the order in which they load: later ones may need earlier ones.</summary>
    public List<Component?> managers = [];

    static AsyncStartupLoader() => GameWorld.Entered += static () => IsReady = false;

    /// <summary>Everything is read.</summary>
    public static bool IsReady { get; private set; }

    protected override void OnStart() => StartRoutine(LoadAll());

    private IEnumerator LoadAll()
    {
        foreach (Component? manager in managers)
        {
            if (manager is not IAsyncLoadable loadable)
            {
                D.LogWarning(manager?.Object.Name + " does not implement IAsyncLoadable, skipping.");
                continue;
            }

            loadable.StartLoading();
            while (!loadable.IsLoaded) yield return null;
        }

        IsReady = true;
    }
}
