using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>Shows a thing only where players have chosen the finer picture.</summary>
public sealed class EnableIfHighSettings : Component
{
    public SceneObject? ActivateParent;

    protected override void OnStart() => ActivateParent?.IsActiveItself = PlayerPrefsHelper.UseShadows;
}
