namespace Korvalo.Engine.Rendering.Effects;

/// <summary>Shows the particles of all systems below it itself, so that no camera has to.</summary>
internal interface IParticleCanvas;
