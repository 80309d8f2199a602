using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>Brings the tools of developers into their builds. In all others there are none.</summary>
public sealed class DeveloperTools : Component
{
    public static bool AreThere => GameWorld.IsEntered && GameWorld.Current.Application.IsDevelopmentBuild;

    protected override void OnWake()
    {
        if (!AreThere)
        {
            Object.Destroy();
            return;
        }

        TOOL_LowEndSimulator.LoadSavedPreset();
        OnScreenErrorDisplayRunner.Init();
        Object.Children.Add(new SceneObject("cheats") { Components = { new ContextBasedCheatMenu() } });
    }
}
