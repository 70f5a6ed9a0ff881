namespace NewVelk;

/// <summary>A page for a sensor, with buttons that switch it. A desktop has no sensors, so they stay off.</summary>
public abstract class SensorWindow : FactsWindow
{
    /// <param name="readings">Shown below the state while the sensor is on.</param>
    protected static void Sensor(string title, (string, object?)[] state, (string, object?)[]? readings)
    {
        Gui.Label($"<b>{title}</b>");
        using var box = Gui.Box();
        using (Gui.Row())
        {
            if (Gui.Button("Enable")) Log.Info("This device has no such sensor.");
            Gui.Button("Disable");
        }
        Rows(state);
        Rows(readings);
    }
}
