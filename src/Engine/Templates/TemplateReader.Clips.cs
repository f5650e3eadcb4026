using System.Xml.Linq;

namespace Vorsk.Engine;

sealed partial class TemplateReader
{
    /// <summary>Gives the object an animator, if it has none, and the animator this clip.</summary>
    void ReadClip(ObjectPlan plan, XElement element, Scope scope)
    {
        var animator = plan.Component(typeof(Animator)) ?? AddComponent(plan, typeof(Animator), scope, scope.At(element));
        var clips = animator.Members.Find(nameof(Animator.Clips))!;
        var clip = Later(new ClipValue(), value => value.Clip = BuildClip(plan, element, scope));
        animator.Append(clips, typeof(Clip), clip);
        if (Text(element.Attribute("next"), scope) is not { } next) return;
        unlinked.Add(() => unlinked.Add(() =>
        {
            if (!animator.Items(clips).Any(c => ((ClipValue)c).Clip!.Name == next))
                Fault(scope, element, $"There is no clip '{next}' here.");
        }));
    }

    Clip BuildClip(ObjectPlan plan, XElement element, Scope scope)
    {
        var tracks = new List<Track>();
        var events = new List<ClipEvent>();
        foreach (var child in element.Elements())
            switch (child.Name.LocalName)
            {
                case "Track" when ReadTrack(plan, child, scope) is { } track: tracks.Add(track); break;
                case "Track": break;
                case "Event": events.Add(ReadEvent(plan, child, scope)); break;
                default: Fault(scope, child, $"A clip holds <Track> and <Event>, not <{child.Name}>."); break;
            }
        string Words(string name) => Text(element.Attribute(name), scope) ?? "";
        float Number(string name, float otherwise) =>
            element.Attribute(name) is { } a ? Convert<float>(Words(name), a, scope) : otherwise;
        CheckAttributes(element, scope, "name", "length", "loop", "layer", "speed", "when", "next", "fade");
        return new KeyedClip
        {
            Name = Words("name"),
            Length = Number("length", tracks.Count == 0 ? 0 : tracks.Max(static t => t.End)),
            Loop = element.Attribute("loop") is { } loop && Convert<bool>(Words("loop"), loop, scope),
            Layer = (int)Number("layer", 0),
            Fade = Number("fade", 0),
            SpeedParameter = element.Attribute("speed") is null ? null : Words("speed"),
            Next = element.Attribute("next") is null ? null : Words("next"),
            When = element.Attribute("when") is { } when
                ? (Condition?)Convert(typeof(Condition), Words("when"), when, scope)
                : null,
            Tracks = tracks,
            Events = [.. events.OrderBy(static e => e.Time)],
        };
    }

    /// <summary>Reads where a track goes: "of" names the object (without it, the animator's own), "field" its member.</summary>
    Track? ReadTrack(ObjectPlan plan, XElement element, Scope scope)
    {
        CheckAttributes(element, scope, "of", "field", "keys");
        string path = Text(element.Attribute("of"), scope) ?? "", fault = "";
        var target = path.Length == 0 ? plan : Find(path, scope, out fault);
        if (target is null || !target.IsAtOrBelow(plan))
        {
            Fault(scope, element, target is null ? fault : $"'{path}' is not below the object that has the clip.");
            return null;
        }
        string field = Text(element.Attribute("field"), scope) ?? "";
        if (FindMember(target.Holders, field, element, scope) is not var (holder, member)) return null;
        try
        {
            string keys = Text(element.Attribute("keys"), scope) ?? "";
            return Track.Read(target.PathFrom(plan), holder.Type, member, keys, templates.Values);
        }
        catch (Exception e) when (e is FormatException or System.Reflection.TargetInvocationException)
        {
            Fault(scope, element, (e.InnerException ?? e).Message);
            return null;
        }
    }

    ClipEvent ReadEvent(ObjectPlan plan, XElement element, Scope scope)
    {
        CheckAttributes(element, scope, "at", "call");
        string call = Text(element.Attribute("call"), scope) ?? "";
        int bracket = call.IndexOf('(');
        string name = bracket < 0 ? call : call[..bracket];
        object? argument = null;
        if (FindOperation(plan, name) is not { } operation)
            Fault(scope, element, $"The object of the clip has no operation '{name}'.");
        else if (bracket > 0 && operation.ArgumentType is { } type)
            argument = Convert(type, call[(bracket + 1)..].TrimEnd(')'), element, scope);
        return new(element.Attribute("at") is { } at ? Convert<float>(Text(at, scope) ?? "", at, scope) : 0, name, argument);
    }

    void CheckAttributes(XElement element, Scope scope, params ReadOnlySpan<string> known)
    {
        foreach (var attribute in element.Attributes())
            if (!known.Contains(attribute.Name.LocalName))
                Fault(scope, attribute, $"<{element.Name}> has {string.Join(", ", known!)}, not '{attribute.Name}'.");
    }
}
