using GameFramework;

namespace NewVelk;

/// <summary>A page that waits for the debugger to be switched on.</summary>
internal sealed record PendingDebuggerWindow(IDebuggerWindow Window, object[] Args);
