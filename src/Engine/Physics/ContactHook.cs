namespace Korvalo.Engine.Physics;

/// <summary>
/// Changes a touch before it has any effect. It runs inside the simulation: read and change nothing but what it is handed.
/// </summary>
public delegate void ContactHook(in ContactPair pair);
