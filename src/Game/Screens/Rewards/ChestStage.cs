/*
 * Stages a 3D chest from its fall to its opening, on one timeline that drives poses computed from
 * the elapsed time. Appear, Click and Open stop the running clip and play their own, with marks
 * that call back at set moments. During a click the clip asks BoxCeremonyManager to set the
 * current rarity, and ShowRarity changes the model, with rays and a new ground if it is better.
 * Opening calls the manager again and lets the coins burst. CeremonyGround is passed in and
 * supplies the light behind.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A chest in the hands of the player: it drops in, jumps with each press, and flies open.</summary>
internal sealed class ChestStage : UIElement
{
    private const float FallSeconds = 0.42f;
    private const float JumpSeconds = 0.42f;
    private const float JumpHeight = 60f;

    /// <summary>Seconds in which one that becomes better trembles before it shows that.</summary>
    private const float TrembleSeconds = 0.93f;

    /// <summary>
    /// Seconds of wobble after a landing. The squash starts near 0.13, is -0.065 halfway, when the
    /// chest is higher than wide, and dies out at the end.
    /// </summary>
    private const float SettleSeconds = 0.35f;
    private const float LidSeconds = 0.5f;
    private const float OpenSeconds = 1.05f;
    private const float GroundSeconds = 0.4f;
    private const float LidAngle = 104f;

    /// <summary>An open chest stands below its prize.</summary>
    private const float OpenSize = 0.62f;

    private const float OpenDrop = 150f;

    /// <summary>Units from the middle down to the ground on which it stands, closed and open.</summary>
    private const float GroundDepth = 236f;

    private const float OpenGroundDepth = 404f;

    /// <summary>
    /// The order must follow the values of BoxRarity, because these serve as the index here and in
    /// the array of chests.
    /// </summary>
    private static readonly string[] Models = ["models/chest_rare.glb", "models/chest_epic.glb", "models/chest_legendary.glb"];

    /// <summary>With the lid up.</summary>
    private static readonly Bounds Room = new(new Vector3(-0.62f, -0.08f, -0.62f), new Vector3(0.55f, 1.2f, 0.62f));

    private readonly StageView _view = new("chest") { Place = Place.Bottom(0f, 1020f, 930f), Heading = 28f, Tilt = 13f, IsTouchTarget = false };
    private readonly UIElement _hero = new("hero") { Place = Place.Centre(1020f, 930f, up: 92f).About(new Vector2(0.5f, 0.1f)) };
    private readonly RayBurst _rays = new() { Place = Place.Centre(0f, 0f) };
    private readonly LightBeam _beam = new() { Place = Place.Centre(1700f, 1000f, up: 262f), Alpha = 0f };
    private readonly Shape _shadow = new(Surfaces.Plain(Colour.Clear, 0f) with { Shadow = Palette.Ink9.WithAlpha(0.6f), ShadowBlur = 80f, ShadowGrowth = 34f })
    {
        Place = Place.Centre(680f, 0f, up: -GroundDepth),
        IsTouchTarget = false,
    };

    /// <summary>
    /// Filled when a rarity is first needed. Chests stay on the stage afterwards and are hidden
    /// rather than removed.
    /// </summary>
    private readonly SceneObject?[] _chests = new SceneObject?[Models.Length];
    private readonly CeremonyGround _ground;
    private readonly Timeline _clip = new();
    private ParticleImage? _coins;
    private BoxRarity _rarity;

    public ChestStage(CeremonyGround ground)
        : base("chest")
    {
        _ground = ground;
        Place = Place.Fill();
        _hero.Children.Add(_view);
        Children.Add([_beam, _shadow, _rays, _hero]);
        IsActiveItself = false;
    }

    public bool IsMoving => _clip.IsRunning;

    private static BoxCeremonyManager? Manager => BoxCeremonyManager.Instance;

    public void Appear(BoxRarity rarity)
    {
        _clip.Stop();
        IsActiveItself = true;
        _ground.Show(FindGround(rarity), 0f);
        Stand(rarity);
        _clip.Play(World!.Tweens, FallSeconds + SettleSeconds, PoseFall, (FallSeconds, Land));
    }

    /// <summary>The player has pressed it.</summary>
    /// <param name="isBetter">It has become a better one, which it shows in the end.</param>
    public void Click(bool isBetter)
    {
        _clip.Stop();
        _rays.Play();
        // A plain jump reveals at 0.42 seconds, on landing. A better chest lands then too, but
        // trembles until 1.35 seconds, and its clip lasts 1.7 with the settling.
        float reveal = isBetter ? JumpSeconds + TrembleSeconds : JumpSeconds;
        _clip.Play(World!.Tweens, reveal + SettleSeconds, time => PoseJump(time, reveal), (JumpSeconds, Land), (reveal, () => Manager?.SetCurrentBoxRarity()));
    }

    /// <summary>Shows the chest of a rarity.</summary>
    public void ShowRarity(BoxRarity rarity, bool isBetter)
    {
        // Being told the same rarity again must not restart the rays and the flash.
        if (_rarity == rarity) return;
        Stand(rarity);
        if (!isBetter) return;
        _rays.Play();
        _ground.Flash();
        _ground.Show(FindGround(rarity), GroundSeconds);
    }

    public void Open()
    {
        _clip.Stop();
        _clip.Play(World!.Tweens, OpenSeconds, PoseOpening, (LidSeconds, BurstOpen));
    }

    /// <summary>The player is in a hurry.</summary>
    public void Finish() => _clip.Finish();

    public void Leave()
    {
        _clip.Stop();
        IsActiveItself = false;
    }

    protected override void OnDisabled()
    {
        _clip.Stop();
        _coins?.Clear();
    }

    /// <summary>A closed chest to stand somewhere.</summary>
    public static SceneObject Create(AssetStore assets, BoxRarity rarity) => assets.Load<Model>(Models[(int)rarity]).Template.Create();

    /// <summary>
    /// Chest rarities start at Rare: value 0 becomes Rare, 1 the item rarity after it. Both enums
    /// must keep the same order from there on.
    /// </summary>
    private static ItemRarity FindGround(BoxRarity rarity) => (ItemRarity)(rarity + (int)ItemRarity.Rare);

    private void Stand(BoxRarity rarity)
    {
        // Set before TurnLid, which finds its chest through this field.
        _rarity = rarity;
        SetShadow(0f);
        // A reference into the array, so that the assignment in the next line also stores the new
        // chest there.
        ref SceneObject? chest = ref _chests[(int)rarity];
        if (!chest.IsAlive()) _view.Stage.Children.Add(chest = Create(World!.Assets, rarity));
        for (int i = 0; i < _chests.Length; i++) _chests[i]?.IsActiveItself = i == (int)rarity;
        _view.Frame(Room);
        // A chest that was opened before is kept with its lid up, so it has to be closed again.
        TurnLid(0f);
    }

    private void Land()
    {
        Manager?.PlayHitGroundSound();
        Manager?.PlayHaptic();
    }

    private void BurstOpen()
    {
        Manager?.OnOpenBox();
        // The coins are created at the first opening and played again at later ones.
        if (_coins is null) _hero.Children.Add(_coins = new ParticleImage(World!.Assets.Load<Template>("effects/chest_coins.json")) { Place = Place.Centre(0f, 0f, up: -60f), Icon = Icons.Find("Coin") });
        _coins.Play();
        _rays.Play();
    }

    private void PoseFall(float time)
    {
        // The square makes the fall speed up: at half the time the chest is still 750 units up,
        // leaning 3.5 degrees, with its shadow at a quarter. After landing this stays at 1 and the
        // squash takes over.
        float way = MathF.Min(1f, time / FallSeconds);
        Pose(1000f * (1f - way * way), GetSquash(time - FallSeconds), 7f * (1f - way));
        (_beam.Alpha, _shadow.Alpha) = (0f, way * way);
    }

    private void PoseJump(float time, float reveal)
    {
        // The height is a parabola that is 0 at both ends and reaches JumpHeight at 0.21 seconds.
        float way = MathF.Min(1f, time / JumpSeconds);
        // Grows from 0 to 1 between landing and reveal. In a plain jump both moments are equal, so
        // the condition fails and nothing is divided by zero.
        float tremble = time > JumpSeconds && time < reveal ? (time - JumpSeconds) / (reveal - JumpSeconds) : 0f;
        float squash = time < reveal && tremble > 0f ? 0.05f * tremble * MathF.Sin(time * 50f) : GetSquash(time - reveal);
        Pose(4f * JumpHeight * way * (1f - way), squash, 3.5f * MathF.Sin(way * MathF.Tau) + 2.5f * tremble * MathF.Sin(time * 64f));
        _beam.Alpha = 0.35f * tremble;
    }

    private void PoseOpening(float time)
    {
        float tremble = time < LidSeconds ? time / LidSeconds : 0f;
        // The lid starts 0.12 seconds before the burst, at 0.38, and is fully up at 0.78.
        float lid = Numbers.Clamp01((time - LidSeconds + 0.12f) / 0.4f);
        // Sinking begins with the burst and fills the rest of the clip. Halfway, the chest is 75
        // units down at a size of 0.81.
        float sink = Easing.EaseInOutCubic.At(Numbers.Clamp01((time - LidSeconds) / (OpenSeconds - LidSeconds)));
        // The absolute value keeps the rattling lid from turning below closed.
        TurnLid(LidAngle * Easing.EaseOutBack.At(lid) + 3f * tremble * MathF.Abs(MathF.Sin(time * 40f)));
        Pose(-OpenDrop * sink, 0.04f * tremble * MathF.Sin(time * 50f), 3f * tremble * MathF.Sin(time * 64f), float.Lerp(1f, OpenSize, sink));
        _beam.Alpha = lid;
        SetShadow(sink);
    }

    /// <summary>How much wider than high it is, some seconds after it has landed.</summary>
    private static float GetSquash(float time) =>
        time is <= 0f or >= SettleSeconds ? 0f : 0.13f * MathF.Cos(time / SettleSeconds * MathF.Tau) * (1f - time / SettleSeconds);

    private void Pose(float up, float squash, float lean, float size = 1f)
    {
        _hero.Rect.LocalScale = new Vector3((1f + squash) * size, (1f - squash) * size, 1f);
        _hero.Rect.LocalEulerAngles = new Vector3(0f, 0f, lean);
        // The view is a child of the scaled hero, so the offset is divided by the size: at 0.62,
        // -242 inside gives the wanted -150 outside.
        _view.Rect.AnchoredPosition = new Vector2(0f, up / size);
    }

    /// <param name="sink">How far the chest has become small.</param>
    private void SetShadow(float sink)
    {
        // The same interpolation as in PoseOpening, so the shadow shrinks in step with the chest.
        float size = float.Lerp(1f, OpenSize, sink);
        _shadow.Rect.AnchoredPosition = new Vector2(0f, -float.Lerp(GroundDepth, OpenGroundDepth, sink));
        _shadow.Rect.LocalScale = new Vector3(size, size, 1f);
    }

    private void TurnLid(float degrees)
    {
        if (_chests[(int)_rarity]?.FindBelow("lid") is { } lid) lid.Transform.LocalRotation = Rotations.About(Vector3.UnitZ, degrees);
    }
}
