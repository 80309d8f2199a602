using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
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
        int number = ++_buildCount;
        if (Prepare() is not { } plan) return;

        // Somebody may build it anew meanwhile.
        MeshBuildQueue.Enqueue(new BuildStep<BuiltRun>(this, () => RunBuild.Run(plan), result => Show(result, number)));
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

    protected override void OnEnabled() => MeshBuildQueue.Enqueue(this);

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
}
