using System.Numerics;

namespace Korvalo.Engine.Audio.Output;

/// <summary>How a voice sounds at this moment.</summary>
/// <param name="Direction">Where it comes from, seen from the listener; zero for everywhere.</param>
/// <param name="LowPass">In hertz.</param>
internal readonly record struct ChannelSetting(float Gain, float Pitch, Vector3 Direction, float LowPass, bool IsLooping);
