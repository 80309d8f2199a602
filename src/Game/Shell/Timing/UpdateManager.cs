using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Timing;

/// <summary>
/// Calls for those who are no component, or want calls only for a while: each frame, each physics step, late in each frame.
/// Each callback stands in a list once, and they are called in the order in which they came.
/// </summary>
public static class UpdateManager
{
    private static UpdateManagerDriver? _driver;

    private static UpdateManagerDriver? LivingDriver => _driver is { IsDestroyed: false } && _driver.World == GameWorld.Current ? _driver : null;

    public static void RegisterUpdate(Action callback) => Register(GetDriver().Frames, callback);

    public static void RegisterFixedUpdate(Action callback) => Register(GetDriver().Steps, callback);

    public static void RegisterLateUpdate(Action callback) => Register(GetDriver().LateFrames, callback);

    public static void UnregisterUpdate(Action callback) => LivingDriver?.Frames.Remove(callback);

    public static void UnregisterFixedUpdate(Action callback) => LivingDriver?.Steps.Remove(callback);

    public static void UnregisterLateUpdate(Action callback) => LivingDriver?.LateFrames.Remove(callback);

    private static void Register(List<Action> callbacks, Action callback)
    {
        if (!callbacks.Contains(callback)) callbacks.Add(callback);
    }

    private static UpdateManagerDriver GetDriver()
    {
        if (LivingDriver is { } driver) return driver;
        _driver = new UpdateManagerDriver();
        GameWorld.Current.Scenes.Keep(new SceneObject("[UpdateManager]") { Components = { _driver } });
        return _driver;
    }
}
