using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <content>What a bike gains with its stages, so that one sees from afar how far it has come.</content>
public sealed partial class BikeVisualController
{
    /// <summary>A model whose nodes name the part of the bike that they belong on, and the stage that brings them: "fork_2".</summary>
    public Template? StageParts;

    private readonly List<SceneObject> _stageObjects = [];
    private readonly List<MeshDrawable> _stageMeshes = [];

    /// <summary>Shows the parts of all stages up to this one. Bikes that lean have to be told before they start.</summary>
    public void ShowStage(int stage)
    {
        if (!_isInitialized) Initialize();
        foreach (SceneObject part in _stageObjects) part.DestroyNow();
        _stageObjects.Clear();
        _stageMeshes.Clear();
        if (stage <= 0 || StageParts is null || _looks is null) return;

        foreach (SceneObject part in StageParts.Create().Children.ToArray())
        {
            int mark = part.Name.LastIndexOf('_');
            if (int.Parse(part.Name.AsSpan(mark + 1), CultureInfo.InvariantCulture) > stage) continue;
            if (_looks.FindBelow(part.Name[..mark]) is not { } place) continue;
            part.MoveTo(place, keepWorldPose: false);
            part.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            part.SetLayerOfAll(Object.Layer);
            _stageObjects.Add(part);
            _stageMeshes.AddRange(part.GetAllInChildren<MeshDrawable>(includeInactive: true));
        }

        PaintAll();
    }
}
