using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Activating;

/// <summary>Lets things blink: there for a while, gone for a while, whatever the player does.</summary>
public sealed class ActivateObjectTimer : Component
{
    public List<SceneObject?> ActiveObjects = [];

    /// <summary>Whether they are there at first.</summary>
    public bool AreObjectsEnabled = true;

    /// <summary>In seconds.</summary>
    public float TimeOn;

    /// <summary>In seconds.</summary>
    public float TimeOff;

    /// <summary>In seconds.</summary>
    public float StartDelay;

    private float _timer;
    private bool _startDelayOver;

    protected override void OnStart() => Show();

    protected override void OnFrame()
    {
        _timer += World.Clock.FrameTime;
        if (!_startDelayOver)
        {
            if (_timer <= StartDelay) return;
            _timer = 0f;
            _startDelayOver = true;
        }

        if (_timer <= (AreObjectsEnabled ? TimeOn : TimeOff)) return;
        _timer = 0f;
        AreObjectsEnabled = !AreObjectsEnabled;
        Show();
    }

    private void Show()
    {
        foreach (SceneObject? thing in ActiveObjects)
        {
            if (thing.IsAlive()) thing.IsActiveItself = AreObjectsEnabled;
        }
    }
}
