namespace GameFramework;

public enum TaskStatus : byte { Todo, Doing, Done }

/// <summary>How a task of a pool stood when somebody asked.</summary>
public readonly record struct TaskInfo(int SerialId, int Priority, TaskStatus Status, string? Description);
