namespace Zeza.Engine;

/// <summary>How somebody's murmur sounds. Pitch runs from 1 (very low) to 10 (very high); the rest is 1 for most people.</summary>
/// <param name="Tempo">How fast they talk.</param>
/// <param name="Size">How big they sound: a child is about 0.8, a bear of a man 1.15.</param>
/// <param name="Breath">0 is clear, 1 nearly a whisper.</param>
/// <param name="Rough">0 is smooth, 1 gravel.</param>
/// <param name="Melody">0 is flat, 2 nearly sung.</param>
public sealed record Speaker(float Pitch = 5, float Tempo = 1, float Size = 1, float Breath = 0.3f, float Rough = 0.1f, float Melody = 1);
