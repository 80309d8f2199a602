using System.Collections;
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Crowds;

/// <summary>Somebody beside the way: another one each time, who passes the time and looks at the player's bike.</summary>
public sealed partial class CrowdCharacter : Component, ISteady
{
    /// <summary>Bodies to choose from, each with a <see cref="CrowdCharacterBody"/>. Without this one the character brings its bodies along.</summary>
    public Template? malePrefab;

    /// <summary>Without this one everybody is a man.</summary>
    public Template? femalePrefab;

    /// <summary>The woman's body, where the character brings its bodies along. The man's is the first child.</summary>
    public SceneObject? femaleGO;

    /// <summary>Where hats sit on such bodies: the man's, then the woman's.</summary>
    public List<Transform?> hatParents = [];

    /// <summary>What turns to the bike on such bodies: the man's, then the woman's.</summary>
    public List<Transform?> bodyUpperTransforms = [];

    public bool UseRandomGender = true;

    /// <summary>Where chance doesn't decide.</summary>
    public bool IsMale = true;

    public bool UseRandomSize = true;

    /// <summary>The least and the greatest.</summary>
    public Vector2 RandomSizeLimits = new(0.9f, 1.1f);

    private Transform? _body;
    private Transform? _hatParent;
    private Transform? _bodyUpper;
    private bool _isMale;
    private bool _isInitialized;

    bool ISteady.Stays(Component part) => part == this || part is Collider;

    protected override void OnWake()
    {
        if (World.IsPlaying) StartRoutine(InitializeRoutine());
    }

    protected override void OnFrame()
    {
        if (_isInitialized) TickAnimation();
    }

    /// <summary>What the clips did to the upper body doesn't count.</summary>
    protected override void OnLateFrame()
    {
        if (_isInitialized) LookAtPlayer();
    }

    protected override void OnDestroyed()
    {
        if (_isListeningPlayerBikeEvent) LevelController.Instance?.OnPlayerBikeSet -= OnPlayerBikeSet;
    }

    /// <summary>A frame for each step, so that a crowd doesn't hold the game up.</summary>
    private IEnumerator InitializeRoutine()
    {
        _isMale = UseRandomGender ? Helpers.RandomBool : IsMale;
        if (malePrefab is not null)
        {
            _isMale |= femalePrefab is null;
            yield return null;
            SpawnBody(_isMale ? malePrefab : femalePrefab!);
        }
        else
        {
            _isMale |= femaleGO is null;
            if (!_isMale)
            {
                Object.Children[0].IsActiveItself = false;
                yield return null;
                femaleGO!.IsActiveItself = true;
            }

            ResolveLegacyBody();
        }

        yield return null;
        Initialize();
    }

    private void SpawnBody(Template template)
    {
        SceneObject body = template.Create();
        body.IsGenerated = true;
        if (body.Layer != Object.Layer) body.SetLayerOfAll(Object.Layer);
        body.Parent = Object;
        _body = body.Transform;
        if (body.Get<CrowdCharacterBody>() is { } parts) (_hatParent, _bodyUpper) = (parts.HatParent, parts.BodyUpper);
        else D.LogError($"{template} has no {nameof(CrowdCharacterBody)}, so it gets no hat and looks straight ahead.", this);
    }

    private void ResolveLegacyBody()
    {
        int place = _isMale ? 0 : 1;
        _body = _isMale ? Object.Children.Count > 0 ? Object.Children[0].Transform : null : femaleGO!.Transform;
        _hatParent = hatParents.ElementAtOrDefault(place);
        _bodyUpper = bodyUpperTransforms.ElementAtOrDefault(place);
    }

    private void Initialize()
    {
        if (_body is null)
        {
            D.LogError("It has no body.", this);
            return;
        }

        if (_bodyUpper is not null) _originalUpperbodyRotation = _bodyUpper.LocalRotation;
        List<Animator> trash = Object.GetAllInChildren<Animator>(includeInactive: true);
        for (int i = trash.Count - 1; i >= 0; i--) trash[i].DestroyNow();

        // The character's own size belongs to the level, which sets it anew whenever it begins again.
        if (UseRandomSize) _body.LocalScale *= RandomSource.Shared.Between(RandomSizeLimits.X, RandomSizeLimits.Y);
        RandomizeShaderProperties();
        ListenPlayerBikeEvent();
        AddAnimation(_body.Object);
        SetHat();
        _isInitialized = true;
    }
}
