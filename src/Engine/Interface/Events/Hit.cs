namespace Vorsk.Engine;

/// <summary>Something under the pointer. The greater the depth, the further in front.</summary>
public readonly record struct Hit(SceneObject Object, int Depth);
