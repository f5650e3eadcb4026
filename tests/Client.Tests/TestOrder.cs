// Each test runs a whole game, with drawing and text shaping of its own. Native libraries aren't made for several games at once.
[assembly: Xunit.v3.Parallelization(MaxThreads = 1)]
