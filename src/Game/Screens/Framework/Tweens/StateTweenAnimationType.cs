namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>What a <see cref="StateTweenSequence"/> moves.</summary>
public enum StateTweenAnimationType
{
    Scale = 0,
    Position = 1,
    Rotation = 2,
    CanvasAlpha = 3,
}
