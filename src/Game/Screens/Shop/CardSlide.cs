using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Lets cards slide together where one of them has left the shelf, as soon as the player has seen what he got.</summary>
internal sealed class CardSlide
{
    private const float Seconds = 0.22f;

    private readonly Dictionary<SingleItemData, Vector2> _before = [];
    private readonly List<(ShopItemUI_SingleItem Card, Vector2 From, Vector2 To)> _moved = [];
    private readonly Action<float> _move;
    private readonly Action _changed;

    /// <param name="changed">Hears of each step.</param>
    public CardSlide(Action changed) => (_move, _changed) = (Move, changed);

    /// <summary>The cards are about to be made anew.</summary>
    public void Remember(SceneObject shelf)
    {
        _before.Clear();
        _moved.Clear();
        foreach (ShopItemUI_SingleItem card in shelf.GetAllInChildren<ShopItemUI_SingleItem>()) _before[card.Data] = card.Rect.AnchoredPosition;
    }

    /// <summary>The new ones have their places.</summary>
    public void Begin(UIElement shelf)
    {
        foreach (ShopItemUI_SingleItem card in shelf.GetAllInChildren<ShopItemUI_SingleItem>())
        {
            Vector2 place = card.Rect.AnchoredPosition;
            if (_before.TryGetValue(card.Data, out Vector2 before) && before != place) _moved.Add((card, before, place));
        }

        if (_moved.Count == 0) return;
        Move(0f);
        if (RewardCeremonyUI.Instance is { IsOpen: true } && RewardCeremonyManager.Instance is { } ceremonies) ceremonies.CeremonyClose += Start;
        else Start();

        void Start()
        {
            RewardCeremonyManager.Instance?.CeremonyClose -= Start;
            shelf.World?.Tweens.Run(0f, 1f, Seconds, _move).With(Easing.EaseOutCubic).InRealTime();
        }
    }

    private void Move(float way)
    {
        foreach ((ShopItemUI_SingleItem card, Vector2 from, Vector2 to) in _moved)
        {
            if (!card.IsDestroyed) card.Rect.AnchoredPosition = Vector2.Lerp(from, to, way);
        }

        _changed();
    }
}
