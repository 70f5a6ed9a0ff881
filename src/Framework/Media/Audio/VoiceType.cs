namespace GameFramework;

public enum VoiceType { Music = 1, Sound }
