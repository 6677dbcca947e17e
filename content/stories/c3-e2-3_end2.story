place flooded-dressing-room
music music/camp
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
enter 歌姫 2.6 hurt
歌姫「もう、涙も出ないわ。ト書きなら、あげる。／こわくて、一度も読んでいないの。きっと『へた』って。」
prop story/note-song
sound page
オストレル think「……『ここからは、小さな声で』。」
オストレル point「……歌姫さん。『しーっ』と言われたとき、／客席は、どんな様子でしたか。」
歌姫 idle「どうって……しずかだったわ。拍手もなくて。／すう、すう、って、息の音だけ。」
prop off
music story_bgm/lullaby
light dim
オストレル smile「……それは、子守唄です。／最後まで歌えないのは、いちばん上手な子守唄です。」
mark 歌姫 ！
wait 1.4
歌姫「……わたくし、毎晩、／大成功だったの？」
ニムサ smile「千回つづけてね。たいした記録よ。」
アヴレル think「絵本を読んで、灯りを消して、子守唄……／ねえ。あたしたちの芝居って、もしかして。」
アヴレル worry「……ううん、なんでもない。つぎ、行こ。」
