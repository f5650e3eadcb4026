using Vorsk.Engine;
using Vorsk.Game;

try
{
    var options = GameOptions.Parse(args);
    if (options.Help) Console.WriteLine(GameOptions.Usage);
    else Launcher.Run(options);
    return 0;
}
catch (Exception e) when (e is FormatException or DeviceException or TemplateException
    or TimeoutException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
