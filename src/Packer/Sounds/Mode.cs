namespace Packer.Sounds;

/// <summary>One way in which a struck thing rings: its pitch, how long it takes to fall by 60 dB, how loud it starts.</summary>
internal readonly record struct Mode(double Hz, double RingMs, double Gain);
