namespace Korvalo.Game.Levels;

/// <summary>For what waits until a wheel rolls over it, or over something below it.</summary>
public interface IBikeTouchListener
{
    void OnBikeTouch();
}
