using Korvalo.Engine.Animation;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>
/// A place to come back to after a crash. A box on its own object is the trigger, tagged as checkpoint, and stands where bikes appear.
/// </summary>
public sealed class CheckPoint : Component
{
    /// <summary>Shines once it was reached.</summary>
    public SceneObject? GreenLight;

    /// <summary>Shines until then.</summary>
    public SceneObject? RedLight;

    private readonly List<MeshRenderer> _ownMeshes = [];
    private readonly List<SpriteRenderer> _spriteRenderers = [];
    private BoxCollider? _ownCollider;
    private Animator? _animator;

    /// <summary>Takes stock of what is seen and touched of it. Challenges hide checkpoints that haven't woken yet.</summary>
    public void Initialize()
    {
        _ownCollider = Object.Get<BoxCollider>();
        _ownMeshes.Clear();
        _spriteRenderers.Clear();
        Object.CollectInChildren(_ownMeshes, includeInactive: true);
        Object.CollectInChildren(_spriteRenderers, includeInactive: true);
    }

    public void SetCheckpointReached()
    {
        ShowLight(isGreen: true);
        SetTrigger("reached");
    }

    /// <summary>The player has come back here.</summary>
    public void SetCheckpointUsed() => SetTrigger("used");

    public void SetTrigger(string name) => _animator?.SetTrigger(name);

    /// <summary>Takes it out of the level for those who may have none.</summary>
    public void SetCheckpointUnreachable()
    {
        Initialize();
        SetReachable(false);
    }

    public void SetCheckpointReachable() => SetReachable(true);

    protected override void OnWake() => Initialize();

    protected override void OnStart()
    {
        _animator = Object.GetInChildren<Animator>();
        ShowLight(isGreen: false);
    }

    private void ShowLight(bool isGreen)
    {
        GreenLight?.IsActiveItself = isGreen;
        RedLight?.IsActiveItself = !isGreen;
    }

    private void SetReachable(bool isReachable)
    {
        _ownCollider?.IsEnabled = isReachable;
        foreach (MeshRenderer mesh in _ownMeshes) mesh.IsEnabled = isReachable;
        foreach (SpriteRenderer sprite in _spriteRenderers) sprite.IsEnabled = isReachable;
    }
}
