using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell.Flow;

namespace Korvalo.Game.Levels;

/// <summary>Where runs begin. It brings the player's bike as soon as the level is complete.</summary>
public partial class StartSpot : Component
{
    protected override void OnStart() => StartRoutine(SpawnBike());

    private IEnumerator SpawnBike()
    {
        while (LoadingScreenUI.Instance is { IsOn: true } && SceneController.Instance is { AreCreatablesCreated: false }) yield return null;
        SceneObject level = Object.GetInParents<LevelMetaData>()?.Object ?? Object;
        LevelController.Instance?.SpawnBike(Transform.Position, Transform.Rotation, level, Bike.Null);
    }
}
