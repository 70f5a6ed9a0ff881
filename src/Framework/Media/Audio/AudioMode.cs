namespace GameFramework;

/// <summary>Whether a sound is the same in both ears, or comes from a place in the world.</summary>
public enum AudioMode { A2D = 1, A3D }
