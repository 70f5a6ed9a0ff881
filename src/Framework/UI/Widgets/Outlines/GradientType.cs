namespace GMModule;

public enum GradientType { Horizontal, Vertical }
