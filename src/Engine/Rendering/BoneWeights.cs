using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>Up to four bones that move a corner, by number, and their shares, which add up to 1. Those without a share come last.</summary>
public readonly record struct BoneWeights(int Bone0, int Bone1, int Bone2, int Bone3, Vector4 Shares);
