using System.Numerics;

namespace Vorsk.Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    readonly Scene scene = new();
    readonly TemplateFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void BuildsATreeWithItsReferencesCallsAndData()
    {
        folder.Write("town/Home.xml", """
            <House id="Cottage" door="Front/Door">
              <Object id="Front" position="0 1 0">
                <Object id="Door" active="no"/>
                <Lamp id="Porch" light="#FF0000" reach="2" burnt="OnBurnt" flickered="OnFlicker"/>
                <Lamp id="Second" burnt="Cottage.OnKnock(cat)" flickered="OnKnock"/>
              </Object>
              <Route to="town"/>
              <DarkRoute to="wood" guide="Porch" steps="1; 2; 3"/>
              <weather>weather/Rain</weather>
            </House>
            """);
        folder.Write("weather/Rain.xml", """<Weather day="friday" next="Sun"/>""");
        folder.Write("weather/Sun.xml", """<Weather next="weather/Rain"/>""");

        var home = folder.Templates.Create("Home").Get<House>()!;

        Assert.Same(home.Object.Find("Front/Door"), home.Door);
        Assert.False(home.Door!.ActiveSelf);
        Assert.Equal(new(1, 0, 0), home.Porch!.Light);
        Assert.Equal(new Vector2(2), home.Porch.Reach);
        Assert.Equal(new(0, 1, 0), home.Porch.Transform.Position);
        Assert.Equal(["town", "wood"], home.Routes.Select(r => r.To));
        Assert.Same(home.Porch, home.Routes[1].Guide);
        Assert.Equal([1, 2, 3], Assert.IsType<DarkRoute>(home.Routes[1]).Steps);
        Assert.Same(home.Weather, home.Weather!.Next!.Next);

        home.Porch.Burn();
        home.Porch.Flicker(3);
        home.Object.Find("Front/Second")!.Get<Lamp>()!.Burn();
        Assert.Equal(["burnt", "flicker 3", "knock cat"], home.Calls);
    }

    [Fact]
    public void ReusesTemplatesWithParametersStylesAndPlacesForChildren()
    {
        folder.Write("look.library.xml", """
            <Library>
              <Values red="#FF0000"/>
              <Style name="bright" power="5"/>
              <Style name="alarm" style="bright" light="$red"/>
              <Template name="Porch" power="2">
                <Object><Lamp id="Inner" style="alarm" power="$power"><Lamp id="First"/><Slot/><Lamp id="Last"/></Lamp></Object>
              </Template>
              <Template name="Lamp"><Lamp power="3"/></Template>
              <Template name="Gate" bell=""><Object><Lamp/><Lamp if="$bell" id="$bell"/></Object></Template>
            </Library>
            """);
        folder.Write("Street.xml", """
            <Object>
              <Porch id="A"><Lamp id="Guest"/></Porch>
              <Porch id="B" power="7" active="no"/>
              <Gate id="Quiet"/>
              <Gate id="Loud" bell="Bell"/>
            </Object>
            """);

        var street = folder.Templates.Create("Street");

        var first = street.Find("A/Inner")!.Get<Lamp>()!;
        Assert.Equal((2, new Color(1, 0, 0)), (first.Power, first.Light));
        Assert.Equal(3, street.Find("A/Inner/Guest")!.Get<Lamp>()!.Power);
        Assert.Equal(["First", "Guest", "Last"], street.Find("A/Inner")!.Children.Select(static child => child.Name));
        Assert.Equal(7, street.Find("B/Inner")!.Get<Lamp>()!.Power);
        Assert.False(street.Find("B")!.ActiveSelf);
        Assert.Equal((1, 2), (street.Find("Quiet")!.Children.Count, street.Find("Loud")!.Children.Count));
    }

    [Fact]
    public void TellsEntriesOfLibrariesThatAreThereTwiceAndFilesThatShareAName()
    {
        folder.Write("a.library.xml", """
            <Library><Values red="1"/><Style name="red"/><Template name="red"><Lamp/></Template></Library>
            """);
        folder.Write("town/Star.xml", "<Lamp/>").Write("wood/Star.xml", "<Lamp power=\"2\"/>");
        Assert.Equal("Several templates are called 'Star'; write the path of the one you mean.",
            Assert.Throws<TemplateException>(() => folder.Templates.Get("Star")).Message);
        Assert.Equal(2, folder.Templates.Create("wood/Star").Get<Lamp>()!.Power);

        folder.Write("b.library.xml", """
            <Library>
            <Style name="red"/>
            <Values blue="1" red="2"/><Lamp/></Library>
            """);
        string[] faults =
        [
            "b.library.xml:2: '.red' is there twice.", "b.library.xml:3: '$red' is there twice.",
            "b.library.xml:3: A library holds <Values>, <Style> and <Template>, not <Lamp>.",
        ];
        Assert.Equal(faults, Assert.Throws<TemplateException>(() => new Templates(folder.Folder)).Faults);
    }

    [Fact]
    public void HooksRunWhenTheWholeTreeStands()
    {
        folder.Write("Pair.xml", """<Recorder id="a"><Recorder id="b" active="no"/><Recorder id="c"/></Recorder>""");
        var calls = new List<string>();
        folder.Templates.Get("Pair").Create(null, root =>
        {
            var all = new List<Recorder>();
            root.GetAll(all, inactive: true);
            all.ForEach(r => r.Calls = calls);
        });
        Assert.Equal(["a created", "c created", "a activated", "c activated"], calls);
    }

    [Fact]
    public void ACopyRefersToItsOwnParts()
    {
        folder.Write("Home.xml", """
            <House><Lamp id="Porch" burnt="OnBurnt"/><Route guide="Porch"/></House>
            """);
        var first = folder.Templates.Create("Home").Get<House>()!;
        first.Porch!.Power = 9;
        var second = first.Object.Clone().Get<House>()!;

        Assert.NotSame(first.Porch, second.Porch);
        Assert.Equal(9, second.Porch!.Power);
        Assert.Same(second.Porch, Assert.Single(second.Routes).Guide);
        second.Porch.Burn();
        Assert.Empty(first.Calls);
        Assert.Equal(["burnt"], second.Calls);
    }

    [Theory]
    [InlineData("<House><Lamp id='Porch'/><Lmap/></House>", "There is no template or component 'Lmap'.")]
    [InlineData("<Lamp powr='1'/>",
        "There is no 'powr' here, only: burnt, enabled, flickered, light, position, power, reach, rotation, scale.")]
    [InlineData("<Lamp power='much'/>", "'much' is no number.")]
    [InlineData("<Lamp light='red'/>", "'red' is no colour; write #RRGGBB or #RRGGBBAA.")]
    [InlineData("<Lamp power='$strength'/>", "There is no parameter or shared value 'strength'.")]
    [InlineData("<Lamp style='nice'/>", "There is no style 'nice'.")]
    [InlineData("<House/>", "House needs an object 'porch' with Lamp. There is no object 'porch' here.")]
    [InlineData("<House door='Gate'><Lamp id='Porch'/></House>", "There is no object 'Gate' here.")]
    [InlineData("<House door='Porch/Bell'><Lamp id='Porch'/></House>", "There is no object 'Bell' below 'Porch'.")]
    [InlineData("<House weather='Snow'><Lamp id='Porch'/></House>", "There is no such template 'Snow'.")]
    [InlineData("<House guest='Uncle'><Lamp id='Porch'/></House>", "There is no such template 'Uncle'.")]
    [InlineData("<Particles sprite='sprak'/>", "There is no picture 'sprak' in effects/sprites.")]
    [InlineData("<Lamp burnt='Explode'/>", "No component here has an operation 'Explode'.")]
    [InlineData("<Lamp><Route/></Lamp>", "<Lamp> can't hold <Route>.")]
    [InlineData("<Object><Bad/></Object>", "The template 'Bad' uses itself.")]
    [InlineData("<Lamp></Unclosed>",
        "The 'Lamp' start tag on line 2 position 2 does not match the end tag of 'Unclosed'. Line 2, position 9.")]
    public void TellsFaultsWithFileAndLine(string text, string fault)
    {
        folder.Write("effects/sprites.xml", "<SpriteDrawings><Sprite name=\"spark\"/></SpriteDrawings>");
        folder.Write("town/Bad.xml", "\n" + text.Replace('\'', '"'));
        var thrown = Assert.Throws<TemplateException>(() => folder.Templates.Create("Bad"));
        Assert.Equal([$"town/Bad.xml:2: {fault}"], thrown.Faults);
        Assert.Empty(scene.Roots);
    }

    [Fact]
    public void AnAddedFolderHidesTemplatesUntilItIsRemoved()
    {
        using var content = new TemplateFolder().Write("gate.xml", "<Object id=\"Old\"/>");
        using var update = new TemplateFolder().Write("gate.xml", "<Object id=\"New\"/>").Write("moat.xml", "<Object/>");
        using var scene = new Scene();
        content.Templates.Create("gate");

        content.Templates.Add(update.Folder);
        Assert.Equal("New", content.Templates.Create("gate").Name);
        Assert.NotNull(content.Templates.Find("moat"));

        content.Templates.Remove(update.Folder);
        Assert.Equal("Old", content.Templates.Create("gate").Name);
        Assert.Null(content.Templates.Find("moat"));
    }
}
