using Engine.UI;

namespace GameFramework;

/// <summary>Hears of the pointer together with something that was given along when it was added.</summary>
public delegate void PointerDataArgDelegate(object? arg, PointerEvent pointer);
