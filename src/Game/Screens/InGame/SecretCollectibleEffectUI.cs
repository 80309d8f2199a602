/*
 * Shows a counter of found money boxes and plays a reward when another is found. RunReward sends
 * coins to the counter through the ObjectPool, which gets AnimateText as its callback; without a
 * pool AnimateText runs at once. AnimateText then sets off a chain of tweens that counts up the
 * payment, flashes the box, refreshes the count and fades the reward out. The ids of these tweens
 * gather in _pending, so that StopReward can end them together and put the looks back. Whatever
 * starts tweens here needs a World.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>How many of the level's money boxes are found, and what happens when one more is. It runs in real time.</summary>
public sealed class SecretCollectibleEffectUI : UIElement
{
    public const float RewardHeight = 90f;
    public const float RewardTop = 190f;

    private const int ParticleCount = 25;
    private const float SpawnSeconds = 0.5f;

    private readonly Label _found = new("", TextStyles.Title with { Wraps = false });
    private readonly IconImage _box = new("MoneyBox", 50f);
    private readonly IconImage _highlight = new("MoneyBox", 50f) { Place = Place.Centre(), Alpha = 0f };
    private readonly CountingLabel _reward = new(TextStyles.Title with { Size = 72f, Alignment = TextAlignment.Centre, Wraps = false, ShadowDrop = 5f, Shadow = Palette.Ink8 })
    {
        Place = Place.AlongTop(RewardHeight, RewardTop),
        Before = "Money Box Found <sprite name=Coin> ",
        Format = "0",
        Seconds = 1f,
        Colour = Palette.Sun,
        IsActiveItself = false,
    };

    /// <summary>
    /// Takes in every id passed to Keep, and is emptied only by StopReward, so ids of finished
    /// tweens stay in it too. A full reward leaves seven: four from AnimateText, two from the flash
    /// and one from the jump of the count.
    /// </summary>
    private readonly List<int> _pending = [];
    private readonly Action<float> _fadeReward;
    private readonly Action<float> _popFound;
    private readonly Action<float> _growHighlight;
    private readonly Action<float> _fadeHighlight;

    public SecretCollectibleEffectUI()
        : base("money boxes")
    {
        _fadeReward = alpha => _reward.Alpha = alpha;
        // Half a sine wave: the size is 1 at the start, 1.5 halfway and 1 again at the end, so the
        // jump needs no second tween to come back.
        _popFound = way => SetSize(_found, 1f + 0.5f * MathF.Sin(MathF.PI * way));
        _growHighlight = size => SetSize(_highlight, size);
        _fadeHighlight = alpha => _highlight.Alpha = alpha;
        IsTouchable = false;
        _box.Children.Add(_highlight);
        Children.Add(
        [
            new Shape(Surfaces.Chip)
            {
                Place = Place.TopLeft(40f, 30f, null, 84f),
                Layout = new RowLayout(14f) { Padding = new Insets(20f, 0f, 36f, 0f) },
                Children = { _box, _found },
            },
            _reward,
        ]);
    }

    /// <summary>For rides that have something else where the reward is usually told.</summary>
    public Place RewardRoom { set => _reward.Place = value; }

    public void SetFound(string found) => _found.Text = found;

    /// <summary>Counts anew. In a level that is tried out there is no list to ask, but the level itself.</summary>
    public void ShowFound()
    {
        if (LevelController.Instance is { DEBUG_TESTAUSTILA: true } tried)
        {
            // Counted from the objects in the level, so two collected out of three give "2/3". In
            // the other branch the level's data makes the text, and with no level it is empty.
            IReadOnlyList<SecretCollectible> all = tried.GetSecretCollectibles();
            SetFound($"{all.Count(static secret => secret.GetIsCollected())}/{all.Count}");
        }
        else
        {
            SetFound(LevelController.Instance?.CurrentLevelData?.GetSecretCollectibleString() ?? "");
        }
    }

    /// <summary>Counts anew, and lets the count jump.</summary>
    public void UpdateCurrentLevelSecretCollectibleText()
    {
        ShowFound();
        Keep(World!.Tweens.Run(0f, 1f, 0.5f, _popFound).InRealTime().Id);
    }

    /// <summary>Lets coins fly to the counter, and then counts them.</summary>
    public void RunReward()
    {
        if (ObjectPool.Instance is not { } pool)
        {
            AnimateText();
            return;
        }

        pool.ShowCurrencyReward(new ObjectPool.ParticleEffectData
        {
            Parent = Transform,
            ParticleTarget = _box.Transform,
            Currency = Currency.Coins,
            ParticleCount = ParticleCount,
            ParticleSpawnTime = SpawnSeconds,
            OnFinishedCallBack = AnimateText,
        });
    }

    /// <summary>Ends all that moves.</summary>
    public void StopReward()
    {
        // Cancelling leaves a value wherever its tween had brought it, so the highlight and the
        // size of the count are reset below. The reward's alpha needs no reset here, as it gets
        // hidden and AnimateText sets it to 1 before showing it.
        foreach (int id in _pending) World?.Tweens.Cancel(id);
        _pending.Clear();
        _reward.IsActiveItself = false;
        _highlight.Alpha = 0f;
        SetSize(_found, 1f);
    }

    private static void SetSize(UIElement element, float size) => element.Rect.LocalScale = new Vector3(size, size, 1f);

    private void AnimateText()
    {
        // Must come first: a hiding call left over from an earlier reward would otherwise switch
        // off this one before its time.
        StopReward();
        _reward.Alpha = 1f;
        _reward.IsActiveItself = true;
        _reward.Count(0, SecretCollectibleManager.PaidCoinReward);
        // The delays all run from now: the flash at 0.9 s, the new count at 1 s as the payment has
        // been counted up, the fade from 1.5 s to 2 s, and the hiding at 2 s.
        Keep(World!.Tweens.Call(0.9f, FlashSecretCollectibleBox).InRealTime().Id);
        Keep(World.Tweens.Call(1f, UpdateCurrentLevelSecretCollectibleText).InRealTime().Id);
        Keep(World.Tweens.Run(1f, 0f, 0.5f, _fadeReward).After(1.5f).InRealTime().Id);
        Keep(World.Tweens.Call(2f, () => _reward.IsActiveItself = false).InRealTime().Id);
    }

    private void FlashSecretCollectibleBox()
    {
        _highlight.Alpha = 1f;
        // The highlight shrinks from double size onto the box in 0.25 s, and only then fades, so
        // that it seems to land there.
        Keep(World!.Tweens.Run(2f, 1f, 0.25f, _growHighlight).InRealTime().Id);
        Keep(World.Tweens.Run(1f, 0f, 0.33f, _fadeHighlight).After(0.25f).InRealTime().Id);
    }

    private void Keep(int id) => _pending.Add(id);
}
