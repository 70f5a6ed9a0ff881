namespace NewVelk;

/// <summary>What a <see cref="CameraSlide"/> moves.</summary>
public enum MoveMode
{
    /// <summary>The camera, against the finger.</summary>
    cam,
    /// <summary>Its own object, with the finger.</summary>
    obj,
}
