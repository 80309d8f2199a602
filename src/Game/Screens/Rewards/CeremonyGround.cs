/*
 * Lays two coloured grounds over each other and a white flash over both. Show fades the spare
 * ground in over the present one, and EndFade then swaps their roles, so the same two objects
 * serve for any number of changes. Flash runs on its own tween and doesn't touch the fade.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Garage.Rider;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>The light behind a prize. It changes from the colour of one rarity to that of the next.</summary>
internal sealed class CeremonyGround : UIElement
{
    private const float FlashSeconds = 0.28f;

    private readonly Shape _flash = new(Surfaces.Plain(Engine.Maths.Colour.White, 0f))
    {
        Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.ReachAbove, -LayoutBox.Reach),
        IsTouchTarget = false,
        IsActiveItself = false,
    };

    private readonly Action<float> _setFlash;
    private readonly Action<float> _setNext;
    private BlazeGround _present = new();
    private BlazeGround _next = new() { IsActiveItself = false };
    private int? _fade;
    private int? _flashing;

    public CeremonyGround()
        : base("ground")
    {
        Place = Place.Fill();
        _setNext = way => _next.Alpha = way;
        _setFlash = light => _flash.Alpha = light;
        Children.Add([_present, _next, _flash]);
    }

    public void Show(ItemRarity rarity, float seconds)
    {
        // A fade that is still running is completed first, which frees the spare ground for the
        // new rarity.
        EndFade();
        if (seconds <= 0f)
        {
            _present.Show(rarity);
            return;
        }

        _next.Show(rarity);
        _next.IsActiveItself = true;
        _fade = World!.Tweens.Run(0f, 1f, seconds, _setNext).InRealTime().OnComplete(EndFade).Id;
    }

    public void Flash()
    {
        // An earlier flash would otherwise go on writing its alpha against this one.
        World!.Tweens.Cancel(_flashing);
        _flash.IsActiveItself = true;
        _flashing = World.Tweens.Run(0.9f, 0f, FlashSeconds, _setFlash).InRealTime().OnComplete(() => _flash.IsActiveItself = false).Id;
    }

    protected override void OnDisabled()
    {
        EndFade();
        World!.Tweens.Cancel(_flashing);
        _flash.IsActiveItself = false;
    }

    /// <summary>What was to come is there.</summary>
    private void EndFade()
    {
        World!.Tweens.Cancel(_fade);
        // The spare ground is active just while a fade is under way. Without this check, a call
        // with no fade would swap in a stale colour.
        if (!_next.IsActiveItself) return;
        (_present, _next) = (_next, _present);
        _present.Alpha = 1f;
        _next.IsActiveItself = false;
        // The new present ground goes to the back, so that the next one can fade in over it.
        _present.SiblingIndex = 0;
    }
}
