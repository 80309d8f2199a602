using Korvalo.Engine;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Saves;

/// <summary>Achieves and buys something in every frame, so that the game saves all the time.</summary>
internal sealed class EagerPlayer : IDisposable
{
    private const float FrameTime = 1f / 60f;

    /// <summary>Enough that writing a save takes its time.</summary>
    private const int LevelCount = 20_000;

    private readonly World _world = new(isStepped: true);
    private readonly LocalDataManager _save;
    private readonly EagerBuyer _buyer;

    public EagerPlayer(string folder)
    {
        GameWorld.Enter(_world);
        _save = new LocalDataManager { FolderPath = folder };
        Scene scene = _world.Scenes.Create("play");
        scene.Add(new SceneObject("save") { Components = { _save } });
        _save.LoadImmediate();
        _buyer = new EagerBuyer(scene, _save);
    }

    /// <summary>How much was achieved, or what is wrong with the save.</summary>
    public string Progress
    {
        get
        {
            int progress = _save.PlayerExperience;
            bool isOfOneTime = _save.LevelStars.All(stars => stars == progress) && _save.LastShownPlayerExperience == progress;
            if (PlayerNotices.Take() is { } notice) return notice;
            if (!isOfOneTime) return "The save holds values of different times.";
            return progress > 0 && _buyer.FindFault() is { } fault ? fault : $"{progress}";
        }
    }

    /// <summary>Goes one step further. It is on the disk when this is over.</summary>
    /// <returns>What was bought.</returns>
    public string Advance()
    {
        int progress = _save.PlayerExperience + 1;
        _save.PlayerExperience = progress;
        string bought = _buyer.Buy(progress);
        _save.LevelStars = [.. Enumerable.Repeat(progress, LevelCount)];
        _save.LastShownPlayerExperience = progress;
        _world.RunFrame(FrameTime);
        return bought;
    }

    public void Dispose() => _world.Dispose();
}
