using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>The controls gather, change places like cards and are dealt anew. Which card goes where in between is only for show.</summary>
internal sealed class ShuffleCards : UIElement
{
    private const float GatherSeconds = 0.2f;
    private const float FanSeconds = 0.12f;
    private const float SwapSeconds = 0.2f;
    private const float SwapGap = 0.04f;
    private const float GatherAgainSeconds = 0.1f;
    private const float DealSeconds = 0.22f;
    private const int SwapCount = 3;

    /// <summary>Between two cards of the fan, in widths of the screen.</summary>
    private const float FanStep = 0.15f;

    /// <summary>How far cards that change places give way to each other.</summary>
    private const float SwapHeight = 85f;

    private readonly Vector2[] _places;
    private readonly GameOnUIButton[] _cards;

    /// <param name="icons">One for each card.</param>
    /// <param name="places">Where they come from and go back to, from the middle of the screen.</param>
    /// <param name="sizes">Of the cards, as for controls.</param>
    public ShuffleCards(Icon?[] icons, Vector2[] places, float[] sizes)
        : base("ShuffleProxies")
    {
        Place = Place.Fill();
        IsTouchable = false;
        _places = places;
        _cards = [.. icons.Select((icon, i) => new GameOnUIButton(icon?.Name ?? "", sizes[i])
        {
            Place = Place.Centre(GameOnUIButton.Diameter * sizes[i], GameOnUIButton.Diameter * sizes[i], places[i].X, places[i].Y),
        })];
        Children.Add(_cards);
    }

    /// <param name="dealt">The icon that each card has at the end.</param>
    public IEnumerator Shuffle(Icon?[] dealt)
    {
        Vector2[] fan = [.. _cards.Select((_, i) => new Vector2(FanStep * Rect.Size.X * (i - _cards.Length / 2), 0f))];
        GameOnUIButton[] slots = [.. _cards];
        for (int i = 0; i < _cards.Length; i++) Move(_cards[i], Vector2.Zero, GatherSeconds, Easing.EaseInOutQuad);
        yield return Wait.GameSeconds(GatherSeconds);
        for (int i = 0; i < _cards.Length; i++) Move(_cards[i], fan[i], FanSeconds, Easing.EaseOutQuad);
        yield return Wait.GameSeconds(FanSeconds);
        for (int i = 0; i < SwapCount; i++)
        {
            int a = RandomSource.Shared.Whole(0, slots.Length), b = (a + 1 + RandomSource.Shared.Whole(0, slots.Length - 1)) % slots.Length;
            Move(slots[a], fan[b], SwapSeconds, Easing.EaseInOutSine, SwapHeight);
            Move(slots[b], fan[a], SwapSeconds, Easing.EaseInOutSine, -SwapHeight);
            (slots[a], slots[b]) = (slots[b], slots[a]);
            SoundController.Instance?.PlayTrickMultiplierSound(1f + 0.1f * i);
            yield return Wait.GameSeconds(SwapSeconds + SwapGap);
        }

        foreach (GameOnUIButton card in _cards) Move(card, Vector2.Zero, GatherAgainSeconds, Easing.EaseInQuad);
        yield return Wait.GameSeconds(GatherAgainSeconds);
        for (int i = 0; i < _cards.Length; i++)
        {
            _cards[i].SetCurrentIcon(dealt[i]);
            Move(_cards[i], _places[i], DealSeconds, Easing.EaseOutBack);
        }

        yield return Wait.GameSeconds(DealSeconds);
    }

    private void Move(GameOnUIButton card, Vector2 goal, float seconds, Easing easing, float height = 0f)
    {
        Vector2 start = card.Rect.AnchoredPosition;
        World!.Tweens.Run(0f, 1f, seconds, part => card.Rect.AnchoredPosition = Vector2.Lerp(start, goal, part) + new Vector2(0f, height * MathF.Sin(MathF.PI * part))).With(easing);
    }
}
