using System.Collections;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

/// <summary>
/// Makes one mesh into a longer, higher or wider piece of a level: a fence, a wall, a walkway, a flight of stairs, straight or along a spline. The
/// run stands below its object and takes the place of the source; levels store only the numbers.
/// </summary>
public sealed partial class MeshExtender : Component, IDeferredMeshBuilder, IBakeable, ISteady
{
    private const string GENERATED_CHILD_NAME = "ExtendedMesh";

    /// <summary>In metres.</summary>
    private const float LargestSize = 20000f;

    private readonly BuiltChild _built;

    private MeshRenderer? _hiddenSourceRenderer;
    private int _buildCount;
    private bool _isStarted;

    /// <summary>Why there is nothing to build, as long as that is so.</summary>
    private string? _problem;

    public MeshExtender() => _built = new BuiltChild(this, GENERATED_CHILD_NAME);

    public MeshBuildPhase Phase => MeshBuildPhase.Extend;

    public bool IsBuilt => GeneratedMesh is not null;

    public Mesh? GeneratedMesh => _built.Mesh;

    /// <summary>Builds the run anew by the present numbers. While a level loads, other threads do the work.</summary>
    public void Build()
    {
        if (Begin() is { } work) MeshBuildQueue.Enqueue(work);
    }

    /// <summary>Makes the run as long as wanted along an axis that it is extended along.</summary>
    public void SetTargetLength(Axis axis, float length)
    {
        if (!IsAxisEnabled(axis))
        {
            D.LogWarning($"{nameof(MeshExtender)}: {axis} is not enabled, so its target length does nothing.", this);
            return;
        }

        SettingsFor(axis).sizeMode = SizeMode.ByLength;
        SizeOf(axis) = MathF.Max(0f, length);
        Build();
    }

    /// <summary>Finds the ground that the run is to lie on, as it is now, for tools that save the level.</summary>
    public void Bake()
    {
        detectedPath = detection.enabled ? DetectPath() : null;
        Build();
    }

    /// <summary>
    /// A source on its object stays hidden with it. One on another object is made anew, and would show up inside the run if that had stayed.
    /// </summary>
    bool ISteady.Stays(Component part) =>
        _hiddenSourceRenderer is null ? part == this : _hiddenSourceRenderer.Object == Object && (part == this || part == _hiddenSourceRenderer);

    /// <summary>Who is switched on in the middle of a ride must not hold it up.</summary>
    protected override void OnEnabled()
    {
        if (!MeshBuildQueue.IsBuilding && LevelController.Instance is { GameState: GameState.Running }) StartRoutine(BuildMeanwhile());
        else MeshBuildQueue.Enqueue(this);
    }

    /// <summary>Whoever adds one in play gives it its numbers right afterwards; only from now on they should be there.</summary>
    protected override void OnStart()
    {
        _isStarted = true;
        if (_problem is not null) D.LogError(_problem, this);
    }

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        _buildCount++;
        ClearResult();
    }

    /// <summary>Other threads set to work; none where there is nothing to build.</summary>
    private BuildStep<BuiltRun>? Begin()
    {
        int number = ++_buildCount;

        // Somebody may build it anew meanwhile.
        return Prepare() is { } plan ? new BuildStep<BuiltRun>(this, () => RunBuild.Run(plan), result => Show(result, number)) : null;
    }

    private IEnumerator BuildMeanwhile()
    {
        if (Begin() is not { } work) yield break;
        while (work.IsPreparing) yield return null;
        if (!work.IsDestroyed) work.Build();
    }
}
