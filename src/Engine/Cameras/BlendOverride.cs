namespace Korvalo.Engine.Cameras;

/// <summary>Is asked for every blend how many seconds it takes, and is told what is usual. 0 cuts.</summary>
public delegate float BlendOverride(VirtualCamera from, VirtualCamera to, float seconds);
