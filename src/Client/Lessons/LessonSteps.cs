namespace Core;

/// <summary>Makes the steps. Most are told by their lesson alone; those of the first battle have classes of their own.</summary>
static class LessonSteps
{
    static readonly Dictionary<TutorialComponents, Func<TutorialFlow, string, TutorialComponent>> OwnClasses = [];

    public static TutorialComponent Make(TutorialFlow flow, Lesson lesson) =>
        OwnClasses.TryGetValue(lesson.Step, out var make) ? make(flow, lesson.Step.ToString()) : new ScreenLesson(flow, lesson);
}
