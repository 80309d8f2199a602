namespace Korvalo.Game.Data.Garage;

/// <summary>Moves a part of a bike, also of one that only stands there to be looked at.</summary>
public interface IMovesOnShow;
